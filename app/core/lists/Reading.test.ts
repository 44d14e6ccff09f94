import { Reading } from './Reading';

/** A server whose answers come in the order in which the test gives them. */
function server() {
  const answers: { resolve: (text: string) => void; reject: (failure: Error) => void }[] = [];
  const ask = () => new Promise<string>((resolve, reject) => answers.push({ resolve, reject }));
  return { answers, reading: new Reading('nothing yet', ask) };
}
const stateOf = ({ value, isLoading, isSettled, failure }: Reading<string>) => [value, isLoading, isSettled, !!failure];

it('keeps what was read while it is read again, and when that fails', async () => {
  const { answers, reading } = server();
  const first = reading.read();
  expect(stateOf(reading)).toEqual(['nothing yet', true, false, false]);
  answers[0].resolve('first');
  await first;
  expect(stateOf(reading)).toEqual(['first', false, true, false]);

  const second = reading.read();
  expect(stateOf(reading)).toEqual(['first', true, true, false]);
  answers[1].reject(new Error());
  await second;
  expect(stateOf(reading)).toEqual(['first', false, true, true]);
});

it('drops an answer that a newer read has overtaken, and whoever waits for it waits for the newer one', async () => {
  const { answers, reading } = server();
  const older = reading.read();
  reading.read();
  answers[0].resolve('old');
  answers[1].resolve('new');
  await older;
  expect(stateOf(reading)).toEqual(['new', false, true, false]);
});

it('tells whoever waits why it failed, once', async () => {
  const { answers, reading } = server();
  const told = Promise.allSettled([reading.readOrFail(), reading.readOrFail()]);
  const failure = new Error();
  answers[0].reject(new Error());
  answers[1].reject(failure);
  expect(await told).toEqual([
    { status: 'fulfilled', value: undefined },
    { status: 'rejected', reason: failure },
  ]);
});

it('shows a part of the answer before the rest, and none of it after a failure', async () => {
  let show: (text: string) => void = () => {};
  const reading = new Reading('nothing yet', (showPart) => {
    show = showPart;
    return Promise.reject(new Error());
  });
  const read = reading.read();
  show('half');
  expect(stateOf(reading)).toEqual(['half', true, false, false]);
  await read;
  show('late');
  expect(stateOf(reading)).toEqual(['half', false, true, true]);
});

import { AppEvent } from './AppEvent';
import { Event } from './Event';
import { EventBus } from './EventBus';

afterEach(() => EventBus.removeAllListeners());

it('tells the listeners of the category, in the order they came, before it returns', () => {
  const heard: unknown[] = [];
  const first = (event: AppEvent) => heard.push(['first', event.payload]);
  EventBus.on(Event.Team, first);
  EventBus.on(Event.Club, () => heard.push('club'));
  EventBus.on(Event.Team, (event) => {
    if (event instanceof Event.Team.Leave) heard.push(['second', event.payload.teamId]);
  });

  EventBus.emit(new Event.Team.Leave(7));
  expect(heard).toEqual([
    ['first', { teamId: 7 }],
    ['second', 7],
  ]);

  EventBus.removeListener(Event.Team, first);
  EventBus.removeListener(Event.Team, first);
  EventBus.emit(new Event.Team.DisbandTeam(7));
  expect(heard).toHaveLength(2);
});

it('goes on when a listener fails or leaves', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const last = jest.fn();
  EventBus.on(Event.Wall, () => {
    EventBus.removeListener(Event.Wall, last);
    throw new Error('broken list');
  });
  EventBus.on(Event.Wall, last);
  EventBus.emit(new Event.Wall.RemovePost(1));
  expect(last).toHaveBeenCalledTimes(1);
  expect(warn).toHaveBeenCalledTimes(1);
  warn.mockRestore();
});

it('refuses what is no event and no category', () => {
  const lookalike = { category: Event.Wall.NAME, name: Event.Wall.EVENT.ADD_POST, payload: {}, validate: () => true };
  expect(() => EventBus.emit(lookalike as unknown as AppEvent)).toThrow('event should be instance of AppEvent');
  expect(() => EventBus.emit(new AppEvent({} as never))).toThrow('invalid event');
  expect(() => EventBus.on({} as never, () => {})).toThrow('Invalid category');
});

it('names each event by its own token and carries its payload', () => {
  const post = new Event.Wall.AddPost('club-home', { id: 1 });
  expect([post.category, post.name, post.payload]).toEqual([
    Event.Wall.NAME,
    Event.Wall.EVENT.ADD_POST,
    { wallType: 'club-home', newPost: { id: 1 } },
  ]);
  expect(new Event.Club.ChangeOwner().payload).toEqual({});
  expect(Event.Team.EVENT.LEAVE).not.toBe(Event.Club.EVENT.LEAVE);
});

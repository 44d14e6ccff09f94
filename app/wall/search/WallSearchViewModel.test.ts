import { useLocalServices } from '../../../local/testing';
import { PersonalPostSearchViewModel } from './PersonalPostSearchViewModel';

const local = useLocalServices();

it('finds a member’s posts by a keyword, and nothing more once the keyword was emptied', async () => {
  const { memberID } = local.signIn();
  const search = new PersonalPostSearchViewModel({ memberId: memberID });
  const settled = async () => {
    while (search.loading) await new Promise((resolve) => setTimeout(resolve, 20));
  };
  search.onEnter();
  search.onSubmit('scrim');
  await settled();
  expect(search.searchResults.map(({ type }) => type)).toContain('vote');

  search.onSubmit('scrim');
  search.clearResults();
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect([search.hasData, search.loading]).toEqual([false, false]);
});

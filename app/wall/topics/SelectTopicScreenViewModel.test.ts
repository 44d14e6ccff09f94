import { runInAction } from 'mobx';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { SelectTopicScreenViewModel } from './SelectTopicScreenViewModel';

it('takes the topics of the server, and callbacks of its own before those of the page', () => {
  runInAction(() => {
    GlobalStore.postTopicCodes = ['meme', 'guide'];
  });
  const chosen: string[] = [];
  const params = { selectedTopic: 'meme', onSelected: (code: string) => chosen.push(`page ${code}`) };
  const ofPage = new SelectTopicScreenViewModel({ route: { params } });
  expect([ofPage.list, ofPage.selectedTopic]).toEqual([['meme', 'guide'], 'meme']);
  ofPage.onTopicPress('meme');

  const own = { selectedTopic: 'guide', onSelected: (code: string) => chosen.push(`own ${code}`) };
  const ofCard = new SelectTopicScreenViewModel({ ...own, route: { params } });
  expect(ofCard.selectedTopic).toBe('guide');
  ofCard.onTopicPress('guide');
  expect(chosen).toEqual(['page meme', 'own guide']);
});

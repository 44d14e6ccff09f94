import { runInAction } from 'mobx';
import { useLocalServices } from '../../../local/testing';
import { findComment } from '../../../local/wall/comments';
import type { CommentModel } from '../../wall/records/CommentModel';
import { WallService } from '../../wall/WallService';
import { CommentEditViewModel } from './CommentEditViewModel';
import { type CommentPage, CommentThreadViewModel } from './CommentViewModel';

const local = useLocalServices();

const PICTURE = 'data:image/png;base64,iVBORw0KGgo=';

it.each<[happens: string, change: (edit: CommentEditViewModel) => void, type: string, picture: string]>([
  ['a picture stays with another text', (edit) => edit.onInputChange('better'), 'TI', 'the same'],
  ['a picture is taken out', (edit) => edit.onImagePreviewClear(), 'T', 'none'],
  [
    'another picture takes its place',
    (edit) =>
      runInAction(() => {
        edit.attachedImage = PICTURE;
      }),
    'TI',
    'another',
  ],
])('%s', async (_, change, type, picture) => {
  local.signIn();
  const comment = (await WallService.createComment('story', 9002, 'good', PICTURE)) as CommentModel;
  const onCommentEdited = jest.fn();
  const leave = jest.fn();
  const page = { targetType: 'member', targetId: 1, onCommentEdited } as unknown as CommentPage;
  const edit = new CommentEditViewModel(new CommentThreadViewModel(comment, page), leave);
  expect(edit.canUpdate).toBe(false);

  change(edit);
  await edit.onUpdate();
  const [[edited]] = onCommentEdited.mock.calls as [[CommentModel]];
  const [before, after] = [comment, edited].map(({ images }) => images?.map(({ image_id }) => image_id) ?? []);
  const is = after.length === 0 ? 'none' : `${after}` === `${before}` ? 'the same' : 'another';
  expect([edited.type, is, after.length <= 1, leave.mock.calls.length]).toEqual([type, picture, true, 1]);
});

it.each([
  ['another picture', 'data:image/png;base64,BBBB'],
  ['none', null],
])('a picture whose answer got lost gives way to %s', async (_, next) => {
  local.signIn();
  const comment = (await WallService.createComment('story', 9002, 'good', null)) as CommentModel;
  const onCommentEdited = jest.fn();
  const page = { targetType: 'member', targetId: 1, onCommentEdited } as unknown as CommentPage;
  const edit = new CommentEditViewModel(new CommentThreadViewModel(comment, page), jest.fn());
  const attach = (picture: string | null) =>
    runInAction(() => {
      edit.attachedImage = picture;
    });
  attach(PICTURE);
  local.fault({ answer: 'lost', path: '/api/wall233' });
  await edit.onUpdate();
  const [lost] = findComment(local.services.world, String(comment.id)).images;
  attach(next);
  edit.onInputChange('better');
  await edit.onUpdate();
  const [[{ images }]] = onCommentEdited.mock.calls as [[CommentModel]];
  expect(images).toHaveLength(next ? 1 : 0);
  expect(images).not.toContainEqual(lost);
});

it('shows the comment again after its text was emptied and the page left', async () => {
  local.signIn();
  const comment = (await WallService.createComment('story', 9002, 'good', null)) as CommentModel;
  const thread = new CommentThreadViewModel(comment, {} as CommentPage);
  const edit = new CommentEditViewModel(thread, jest.fn());
  edit.onInputChange('');
  edit.goBack();
  expect(new CommentEditViewModel(thread, jest.fn()).input).toBe('good');
});

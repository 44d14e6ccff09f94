import { runInAction, when } from 'mobx';
import { AppManager } from '../core/app/AppManager';
import { Mode, type NewPostViewModel } from '../wall/editor/NewPostViewModel';
import { MAX_POST_LENGTH } from '../wall/editor/PostText';
import { isVideoSourceValid } from '../wall/links/linkMeta';
import { findWebAddresses, type WebAddress } from '../wall/text/webAddresses';

/** A video whose page doesn't answer by then is posted as an ordinary link. */
const LONGEST_CHECK_MS = 8000;

const nothing = () => {};

/**
 * Fills a new post with what was shared: with the video that it leads to, and the words beside its address; else with the
 * text as it is. The member waits while the video is looked up. The answer ends that, for an editor that closes.
 */
export function takeSharedText(post: NewPostViewModel, shared: string): () => void {
  const [address] = findWebAddresses(shared);
  const content = shorten(shared, address);
  if (!address || !isVideoSourceValid(address.url)) {
    post.onTextChange(content);
    return nothing;
  }

  runInAction(() => {
    post.addMode = Mode.Video;
    post.videoUrl = address.url;
  });
  AppManager.showBusyCursor();
  let isWaiting = true;
  const settle = () => {
    isWaiting = false;
    AppManager.hideBusyCursor();
    if (!post.isVideoLinkValid) post.clearVideoLink();
    post.onTextChange(post.isVideoLinkValid ? content.replace(address.text, '').trim() : content);
  };
  const stop = when(() => !post.videoMetaParsing, settle, { timeout: LONGEST_CHECK_MS, onError: settle });
  return () => {
    stop();
    if (isWaiting) AppManager.hideBusyCursor();
  };
}

/** Of a text that is too long for a post, the first address stays whole: it mostly stands at the end. */
function shorten(shared: string, address: WebAddress | undefined): string {
  if (!address || address.offset + address.text.length <= MAX_POST_LENGTH) return shared.slice(0, MAX_POST_LENGTH);
  const words = shared.slice(0, Math.max(0, MAX_POST_LENGTH - address.text.length - 1));
  return `${words.trimEnd()} ${address.text}`;
}

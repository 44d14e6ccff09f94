import { APP_STACK } from '../../core/navigation/routeKeys';
import { PhotoListView, type PhotoListViewModel } from './PhotoListView';
import { PhotoPage } from './PhotoPage';

interface PhotoListParams {
  viewModel?: PhotoListViewModel;
  index?: number;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.PhotoList]: PhotoListParams;
  }
}

/** All pictures of a post, from the one that was tapped. */
export class PhotoList extends PhotoPage<PhotoListParams> {
  protected renderPhotos() {
    const { viewModel, index = 0 } = this.params;
    return viewModel && <PhotoListView viewModel={viewModel} initialScrollIndex={index} />;
  }
}

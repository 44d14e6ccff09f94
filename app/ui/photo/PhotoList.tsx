import { PhotoListView, type PhotoListViewModel } from './PhotoListView';
import { PhotoPage } from './PhotoPage';

/** All pictures of a post, from the one that was tapped. */
export class PhotoList extends PhotoPage<{ viewModel?: PhotoListViewModel; index?: number }> {
  protected renderPhotos() {
    const { viewModel, index = 0 } = this.params;
    return viewModel && <PhotoListView viewModel={viewModel} initialScrollIndex={index} />;
  }
}

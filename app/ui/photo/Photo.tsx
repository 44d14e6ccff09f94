import { type ScreenComponentProps, ScreenOrientation } from '../../core/navigation/BaseScreen';
import { PhotoPage } from './PhotoPage';
import type { PhotoRecord } from './PhotoRecord';
import { ZoomPicture } from './ZoomPicture';

/** One picture, to be zoomed. It turns with the phone. */
export class Photo extends PhotoPage<{ viewModel?: PhotoRecord }> {
  constructor(props: ScreenComponentProps) {
    super(props, { screenOrientation: ScreenOrientation.Auto });
  }

  protected renderPhotos() {
    return <ZoomPicture photo={this.params.viewModel ?? {}} />;
  }
}

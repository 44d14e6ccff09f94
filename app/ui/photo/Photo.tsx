import { type ScreenComponentProps, ScreenOrientation } from '../../core/navigation/BaseScreen';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { PhotoPage } from './PhotoPage';
import type { PhotoRecord } from './PhotoRecord';
import { ZoomPicture } from './ZoomPicture';

interface PhotoParams {
  viewModel?: PhotoRecord;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.Photo]: PhotoParams;
  }
}

/** One picture, to be zoomed. It turns with the phone. */
export class Photo extends PhotoPage<PhotoParams> {
  constructor(props: ScreenComponentProps) {
    super(props, { screenOrientation: ScreenOrientation.Auto });
  }

  protected renderPhotos() {
    return <ZoomPicture photo={this.params.viewModel ?? {}} />;
  }
}

import { AppService } from '../../core/app/AppService';
import { Reading } from '../../core/lists/Reading';
import type { MediaJSON } from '../TournamentDetail';
import { TournamentVideo } from '../TournamentVideo';
import { VideoApi } from '../VideoApi';

export interface TournamentMediaParams {
  tournament?: { medias?: readonly MediaJSON[] | null } | null;
}

export class TournamentMediaViewModel {
  /** One video that can't be read leaves the list as it was. */
  private readonly videos = new Reading<readonly TournamentVideo[]>([], async () => {
    const shown = this._medias.filter(({ is_delete }) => !is_delete);
    const read = ({ platform_code, video_uri }: MediaJSON) =>
      VideoApi.info('video', String(platform_code).toLowerCase(), video_uri);
    const replies = await Promise.all(shown.map(read));
    return replies.map((reply, place) => TournamentVideo.fromJSON(reply, String(place)));
  });
  private readonly _medias: readonly MediaJSON[];

  constructor({ tournament }: TournamentMediaParams) {
    this._medias = tournament?.medias ?? [];
  }

  get list(): readonly TournamentVideo[] {
    return this.videos.value;
  }

  onEnter = () => this.videos.read();

  onVideoClicked = ({ uri }: TournamentVideo) => AppService.openInAppBrowser(uri);
}

import { action, observable, observableRef, runInAction } from 'mobx';
import { AppService } from '../../core/app/AppService';
import type { MediaJSON } from '../TournamentDetail';
import { TournamentVideo } from '../TournamentVideo';
import { VideoApi } from '../VideoApi';

export interface TournamentMediaParams {
  tournament?: { medias?: readonly MediaJSON[] | null } | null;
}

export class TournamentMediaViewModel {
  @observableRef accessor list: readonly TournamentVideo[] = [];
  @observable accessor loading = false;
  private readonly _medias: readonly MediaJSON[];

  constructor({ tournament }: TournamentMediaParams) {
    this._medias = tournament?.medias ?? [];
  }

  onEnter = () => this._query();

  onVideoClicked = ({ uri }: TournamentVideo) => AppService.openInAppBrowser(uri);

  /** One video that can't be read leaves the list as it was. */
  @action _query = async () => {
    if (this.loading) return;
    this.loading = true;
    const shown = this._medias.filter(({ is_delete }) => !is_delete);
    const read = ({ platform_code, video_uri }: MediaJSON) =>
      VideoApi.info('video', String(platform_code).toLowerCase(), video_uri);
    const replies = await Promise.all(shown.map(read)).catch(() => null);
    runInAction(() => {
      this.loading = false;
      if (replies) this.list = replies.map((reply, place) => TournamentVideo.fromJSON(reply, String(place)));
    });
  };
}

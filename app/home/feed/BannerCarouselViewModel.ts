import { action, observable } from 'mobx';
import type * as React from 'react';
import { Platform } from 'react-native';
import { tracker } from '../../core/analytics/tracker';
import { AppService } from '../../core/app/AppService';
import { Reading } from '../../core/lists/Reading';
import type { CarouselControl } from '../../ui/carousel/CarouselView';
import type { NewsBanner } from '../../wall/records/NewsBanner';
import { WallService } from '../../wall/WallService';

/** The large pictures at the head of the feed. */
export class BannerCarouselViewModel {
  private readonly banners = new Reading<readonly NewsBanner[]>([], () => WallService.queryBanners());
  /** The one in sight. */
  @observable accessor index = 0;

  constructor(readonly carouselRef: React.RefObject<CarouselControl | null>) {}

  get loading() {
    return this.banners.isLoading;
  }

  get bannerList() {
    return this.banners.value;
  }

  onEnter = async () => {
    await this._query();
    this.carouselRef.current?.startAutoplay();
  };

  onLeave = () => this.carouselRef.current?.stopAutoplay();

  /** Once for each visit to the app. */
  async _query() {
    if (!this.loading && this.bannerList.length === 0) await this.banners.read();
  }

  onItemClick = async (banner: NewsBanner) => {
    const { urlKey, title, coverUrl, url } = banner;
    const place = this.bannerList.findIndex((each) => each.urlKey === urlKey);
    await tracker.selectPromotion(urlKey, title, coverUrl, place);
    if (!url) return;
    const joint = url.split('?')[1] ? '&' : '?';
    await AppService.openInAppBrowser(`${url}${joint}platform=${Platform.OS}`);
  };

  @action onSnapToItem = (index: number): NewsBanner | undefined => {
    this.index = index;
    return this.bannerList[index];
  };
}

import { AppManager } from '../core/app/AppManager';
import { AppService } from '../core/app/AppService';
import { GameRegistry } from '../core/games/GameRegistry';
import { MemberAvatarInfo } from '../core/records/AvatarInfo';
import { WebUrl } from '../core/requests/WebUrl';
import type { Course } from './Course';
import { courseFormIcon, courseTypeIcons, languageIcon, starImage } from './courseIcons';

export { COURSE_FORM_TYPE, courseFormIcon, languageIcon, starImage } from './courseIcons';

const STARS = 5;

/** What the card of a course shows. */
export class CourseItemViewModel {
  readonly ID: string | number;
  readonly name: string;
  readonly serial: string | number;
  readonly gameCode: string;
  readonly languageCode?: string | null;
  readonly form: string;
  readonly isGroupCourse: boolean;
  readonly rating: Course['rating'];
  readonly price?: string | number | null;
  readonly currency?: string | null;
  readonly courseImages?: string;
  readonly gameIcon: string;
  readonly gameName?: string;
  readonly platformIcon;
  readonly tutor;

  constructor(course: Course) {
    const { images, tutor } = course;
    this.ID = course.id;
    this.name = course.name;
    this.serial = course.serial;
    this.gameCode = course.gameCode;
    this.languageCode = course.languageCode;
    this.form = course.form;
    this.isGroupCourse = course.isGroupCourse;
    this.rating = course.rating;
    this.price = course.unitPrice;
    this.currency = course.currencyCode;
    this.courseImages = images[0] && AppManager.getAbsoluteURL(images[0]);
    this.gameIcon = AppManager.getAbsoluteURL(GameRegistry.getGameIcon(course.gameCode));
    this.gameName = GameRegistry.getGameName(course.gameCode);
    this.platformIcon = GameRegistry.getPlatformIcon(course.platformCode);
    this.tutor = {
      ...tutor,
      nickname: tutor instanceof MemberAvatarInfo ? tutor.nickname : tutor.name,
      logoImage: AppManager.addressOf(tutor.logo),
      border: AppManager.addressOf(tutor.border),
    };
  }

  /** Lists tell their rows apart by it. */
  get id() {
    return this.ID;
  }

  get ratingCountText(): string {
    return `(${this.rating.count})`;
  }

  get ratingStarList() {
    return starsOf(this.rating.average).map((star) => starImage[star]);
  }

  get formIcon() {
    return courseFormIcon[this.form];
  }

  get courseTypeIcon() {
    return this.isGroupCourse ? courseTypeIcons.GROUP : courseTypeIcons.SINGLE;
  }

  get courseLanguageCode() {
    return languageIcon[this.languageCode?.slice(0, 2) ?? ''];
  }

  onCardClick = () => AppService.openInAppBrowser(new WebUrl.CourseUrl(this.serial).absoluteUri);
}

/** Five stars. More than half of one counts as a whole one. */
export function starsOf(rating: number | string): (keyof typeof starImage)[] {
  const average = Math.min(STARS, Math.max(0, Number(rating) || 0));
  const full = Math.floor(average);
  const part = average - full;
  const stars = new Array<keyof typeof starImage>(full).fill('FULL');
  if (part > 0) stars.push(part > 0.5 ? 'FULL' : 'HALF');
  while (stars.length < STARS) stars.push('BLANK');
  return stars;
}

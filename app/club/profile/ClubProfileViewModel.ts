import { action, computed, observable } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { Drafts } from '../../core/drafts/Drafts';
import { I18n } from '../../core/texts/I18n';
import { ClubService, type ClubUpdateFields } from '../ClubService';
import { ClubFormViewModel } from '../form/ClubFormViewModel';
import { type ClubDetailModel, sortedLinks } from '../records/ClubDetailModel';
import type { ClubModel } from '../records/ClubModel';

/** So many games can be reached by adding; a club that has more keeps them. */
export const MAX_GAMES = 5;

const CHOSEN = ['region', 'timezone', 'language', 'interestedGames', 'socialLinks', 'tagline'] as const;
const DRAFTED = [...CHOSEN, 'isPublicClub', '_isEdited'] as const;

/** The profile of a club, as those who run it change it. */
export class ClubProfileViewModel extends ClubFormViewModel {
  @observable accessor isPublicClub = false;
  /** Also false for as long as the profile isn't here: an empty form must not take its place. */
  @observable accessor _isEdited = false;
  @observable private accessor isLoaded = false;
  private draft: ReturnType<typeof Drafts.keep> | null = null;
  private read: ClubUpdateFields | undefined;

  constructor(
    private readonly _club: ClubModel,
    private readonly closePage: () => unknown,
  ) {
    super();
  }

  @computed get canSave(): boolean {
    return this.isLoaded && this._isEdited && this.hasDetails;
  }

  get canAddGame(): boolean {
    return this.interestedGames.length < MAX_GAMES;
  }

  /** A profile that can't be read can't be changed either. */
  _query = async () => {
    const isRead = await AppManager.whileBusy(async () => {
      this.show(await ClubService.queryClubInfo(this._club.urlKey));
      this.read = this.details;
      this.draft = Drafts.keep(this, `club-profile:${this._club.id}`, DRAFTED);
    });
    if (!isRead) this.closePage();
  };

  /** Leaving without saving throws the changes away; they only outlive a closed app. */
  onDiscard = () => this.draft?.clear();

  /** What has no option stays empty, and has to be chosen before anything can be saved. */
  @action private show(club: ClubDetailModel) {
    this.isPublicClub = club.isOpen;
    this.tagline = club.tagline ?? '';
    this.region = this.regionOptions.find(({ ID }) => ID === club.countryCode) ?? null;
    this.timezone = this.timezoneOptions.find(({ ID }) => ID === club.timezone) ?? null;
    this.language = this.languageOptions.find(({ code }) => code === club.languageCode) ?? null;
    this.socialLinks = sortedLinks(club.socialLinks);
    this.interestedGames = club.interestedGames.map(({ name, code }) => ({ ID: code, code, name }));
    this.isLoaded = true;
  }

  protected override onEdited() {
    this._isEdited = true;
  }

  @action onIsPublicChange = (isOn: boolean) => {
    this.isPublicClub = isOn;
    this.onEdited();
  };

  onTaglineClick = () =>
    this.writeTagline(I18n.t('club_tagline_optional'), I18n.t('club_tagline_input'), `club-tagline:${this._club.id}`);

  onSave = async () => {
    const { id } = this._club;
    const isSaved = await AppManager.whileBusy(async () => {
      // The empty texts leave the pictures as they are.
      await ClubService.updateClub(id, { ...this.details, logo: '', cover: '', banner: '' }, this.read);
      await ClubService.setClubOpen(id, this.isPublicClub);
    });
    if (!isSaved) return;
    this.onDiscard();
    this.closePage();
  };
}

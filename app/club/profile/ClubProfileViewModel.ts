import { action, computed, observable, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { Drafts } from '../../core/drafts/Drafts';
import { I18n } from '../../core/texts/I18n';
import { takeOver } from '../../core/utils/takeOver';
import { ClubService } from '../ClubService';
import { ClubFormViewModel, toDetails } from '../form/ClubFormViewModel';
import { type ClubDetailModel, sortedLinks } from '../records/ClubDetailModel';
import type { ClubModel } from '../records/ClubModel';

/** So many games can be reached by adding; a club that has more keeps them. */
export const MAX_GAMES = 5;

const CHOSEN = ['region', 'timezone', 'language', 'interestedGames', 'socialLinks', 'tagline'] as const;
const FIELDS = [...CHOSEN, 'isPublicClub'] as const;
const DRAFTED = [...FIELDS, '_isEdited'] as const;
type Fields = Pick<ClubProfileViewModel, (typeof FIELDS)[number]>;

/** The profile of a club, as those who run it change it. */
export class ClubProfileViewModel extends ClubFormViewModel {
  @observable accessor isPublicClub = false;
  /** Also false for as long as the profile isn't here: an empty form must not take its place. */
  @observable accessor _isEdited = false;
  @observable private accessor isLoaded = false;
  private draft: ReturnType<typeof Drafts.keep> | null = null;
  private read: Fields | undefined;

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
      await this.update();
      this.draft = Drafts.keep(this, `club-profile:${this._club.id}`, DRAFTED);
    });
    if (!isRead) this.closePage();
  };

  /** Leaving without saving throws the changes away; they only outlive a closed app. */
  onDiscard = () => this.draft?.clear();

  /** What the member has changed since the last time stays. */
  private async update() {
    const fields = this.toFields(await ClubService.queryClubInfo(this._club.urlKey));
    takeOver(this, fields, this.read);
    this.read = fields;
    runInAction(() => {
      this.isLoaded = true;
    });
    return fields;
  }

  /** What has no option stays as it is: empty at first, and it has to be chosen before anything can be saved. */
  private toFields(club: ClubDetailModel): Fields {
    return {
      isPublicClub: club.isOpen,
      tagline: club.tagline ?? '',
      region: this.regionOptions.find(({ ID }) => ID === club.countryCode) ?? this.region,
      timezone: this.timezoneOptions.find(({ ID }) => ID === club.timezone) ?? this.timezone,
      language: this.languageOptions.find(({ code }) => code === club.languageCode) ?? this.language,
      socialLinks: sortedLinks(club.socialLinks),
      interestedGames: club.interestedGames.map(({ name, code }) => ({ ID: code, code, name })),
    };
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
      // Another admin may have changed something else since the form was opened.
      const read = await this.update();
      // The empty texts leave the pictures as they are.
      const sent = { ...this.details, logo: '', cover: '', banner: '' };
      this.read = this.toFields(await ClubService.updateClub(id, sent, toDetails(read)));
      if (this.isPublicClub !== read.isPublicClub) await ClubService.setClubOpen(id, this.isPublicClub);
    });
    if (!isSaved) return;
    this.onDiscard();
    this.closePage();
  };
}

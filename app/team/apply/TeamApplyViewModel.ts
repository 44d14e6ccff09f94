import { action, observable, observableRef, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { Drafts } from '../../core/drafts/Drafts';
import { GameRegistry } from '../../core/games/GameRegistry';
import type { RankTag } from '../../core/games/RankTag';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { Once } from '../../core/requests/Once';
import { I18n } from '../../core/texts/I18n';
import type { TeamRecruitDetail } from '../records/TeamRecruitDetail';
import { TeamService } from '../TeamService';
import { MAX_TEXT_LENGTH } from '../teamForms';

export interface TeamApplyParams {
  urlKey: string;
  /** Told once, when the page is left, whether the application was sent. */
  onActivityResult?: (applied: boolean) => void;
}

/** What a team asks of those who want to join, and how somebody introduces themselves. */
export class TeamApplyViewModel {
  @observableRef accessor team: TeamRecruitDetail | null = null;
  @observableRef accessor rankRequirement: { icon: string | null; label: string } | null = null;
  @observableRef accessor classRequirement: readonly { ID: string; name: string }[] = [];
  @observable accessor introduction = '';
  /** The team's own page says whether an application stands. */
  private readonly application = new Once(() => this.team?.name ?? '');
  private readonly draft;
  private isApplied = false;

  constructor(
    private readonly params: TeamApplyParams,
    private readonly close: () => void,
  ) {
    this.draft = Drafts.keep(this, `team-application:${params.urlKey}`, ['introduction'], [], this.application);
  }

  get avatar(): string | null {
    return AppManager.addressOf(this.team?.logo);
  }

  get canSend(): boolean {
    return this.team !== null;
  }

  load = () =>
    AppManager.whileBusy(async () => {
      const team = await TeamService.queryRecruitDetail(this.params.urlKey);
      const { recruitmentRank, recruitmentTags, gameCode } = team;
      const isPicky = recruitmentRank || recruitmentTags.length > 0;
      const { rankings, positions } = isPicky ? await GameRegistry.getGameTags(gameCode) : NO_TAGS;
      runInAction(() => {
        this.team = team;
        this.rankRequirement = recruitmentRank && {
          icon: AppManager.addressOf(recruitmentRank.image),
          label: nameIn(rankings, recruitmentRank.code),
        };
        this.classRequirement = recruitmentTags.map(({ code }) => ({ ID: code, name: nameIn(positions, code) }));
      });
    });

  @action onIntroChanged = (text: string) => {
    this.introduction = text;
  };

  onIntroClick = () =>
    openPage(APP_STACK.InputContent, {
      title: I18n.t('team_recruiting_your_introduction'),
      placeHolder: I18n.t('team_recruiting_your_introduction_placeholder'),
      maxLength: MAX_TEXT_LENGTH,
      text: this.introduction,
      draftKey: `team-introduction:${this.params.urlKey}`,
      updateText: this.onIntroChanged,
    });

  onSend = async () => {
    const { team, introduction } = this;
    if (!team) return;
    const apply = () => TeamService.apply(team.id, introduction);
    const findApplication = () => TeamService.findApplication(this.params.urlKey, introduction);
    if (!(await AppManager.whileBusy(() => this.application.run(apply, findApplication)))) return;
    this.isApplied = true;
    this.draft.clear();
    this.close();
  };

  onGoBack = () => this.params.onActivityResult?.(this.isApplied);
}

const NO_TAGS = { rankings: [], positions: [] };

const nameIn = (tags: readonly RankTag[], code: string) =>
  tags.find((tag) => tag.code === code)?.value.toUpperCase() ?? '--';

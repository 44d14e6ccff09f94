import { action, computed, observable, observableRef, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { AppService } from '../../core/app/AppService';
import { Drafts } from '../../core/drafts/Drafts';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { takeOver } from '../../core/utils/takeOver';
import type { TeamDetailModel } from '../records/TeamDetailModel';
import { GOAL, TeamService } from '../TeamService';
import { MAX_TEXT_LENGTH } from '../teamForms';

export interface TeamInfoParams {
  teamId: string | number;
  urlKey: string;
}

export const INTENTION = { Competitive: GOAL.COMPETITIVE, Leisure: GOAL.LEISURE } as const;

type Group = 'about' | 'rule' | 'lang';

const FIELDS = ['intention', 'about', 'rule', 'countryCode', 'timezoneName', 'languageCode'] as const;
const DRAFTED = [...FIELDS, 'changed'] as const;
type Fields = Pick<TeamInfoViewModel, (typeof FIELDS)[number]>;

/** What a team says of itself. Each group of fields is saved by a request of its own. */
export class TeamInfoViewModel {
  @observable accessor intention: string | null | undefined = INTENTION.Competitive;
  @observable accessor about: string | null | undefined = '';
  @observable accessor rule: string | null | undefined = '';
  @observable accessor countryCode: string | null | undefined = null;
  @observable accessor timezoneName: string | null | undefined = null;
  @observable accessor languageCode: string | null | undefined = null;
  /** The groups that differ from the server. */
  @observableRef accessor changed: readonly Group[] = [];
  private draft: ReturnType<typeof Drafts.keep> | null = null;
  private team: TeamDetailModel | undefined;

  constructor(
    private readonly params: TeamInfoParams,
    private readonly close: () => void,
  ) {}

  get regionOptions() {
    return AppService.countryOptions;
  }

  get region() {
    return this.regionOptions.find(({ ID }) => ID === this.countryCode);
  }

  /** Without "all", as the languages. */
  @computed get timezoneOptions() {
    return AppService.timezoneOptions.slice(1);
  }

  get timeZone() {
    return this.timezoneOptions.find(({ ID }) => ID === this.timezoneName);
  }

  @computed get languageOptions() {
    return AppService.languageOptions.slice(1);
  }

  get language() {
    return this.languageOptions.find(({ code }) => code === this.languageCode);
  }

  get canSave(): boolean {
    return !!(this.intention && this.rule && this.region && this.timeZone && this.language);
  }

  load = async () => {
    const isLoaded = await AppManager.whileBusy(async () => {
      await this.read();
      this.draft = Drafts.keep(this, `team-info:${this.params.teamId}`, DRAFTED);
    });
    if (!isLoaded) this.close();
  };

  /** What the member has changed since the last time stays. */
  private async read() {
    const team = await TeamService.queryInfo(this.params.urlKey);
    takeOver(this, toFields(team), this.team && toFields(this.team));
    this.team = team;
  }

  private markChanged(group: Group) {
    this.changed = [...this.changed.filter((other) => other !== group), group];
  }

  @action onIntentionChanged = ({ ID }: { ID: string }) => {
    this.intention = ID;
    this.markChanged('about');
  };

  @action onAboutChanged = (text: string) => {
    this.about = text;
    this.markChanged('about');
  };

  @action onRuleChanged = (text: string) => {
    this.rule = text;
    this.markChanged('rule');
  };

  @action onRegionChanged = ({ ID }: { ID: string }) => {
    this.countryCode = ID;
    this.markChanged('lang');
  };

  @action onTimeZoneChanged = ({ ID }: { ID: string }) => {
    this.timezoneName = ID;
    this.markChanged('lang');
  };

  @action onLanguageChanged = ({ code }: { code?: string }) => {
    this.languageCode = code;
    this.markChanged('lang');
  };

  onAboutPress = () =>
    openPage(APP_STACK.InputContent, {
      title: I18n.t('team_info_about_team'),
      placeHolder: I18n.t('team_info_about_team_placeholder'),
      maxLength: MAX_TEXT_LENGTH,
      text: this.about,
      draftKey: `team-about:${this.params.teamId}`,
      updateText: this.onAboutChanged,
      analysis: 'editIntroduction',
    });

  onRulePress = () =>
    openPage(APP_STACK.InputContent, {
      title: I18n.t('team_info_team_rule'),
      placeHolder: I18n.t('team_info_team_rule_placeholder'),
      maxLength: MAX_TEXT_LENGTH,
      text: this.rule,
      draftKey: `team-rule:${this.params.teamId}`,
      updateText: this.onRuleChanged,
      analysis: 'editTeamRule',
    });

  /** A refused group doesn't keep the others from being saved; it is sent again by the next save. */
  onSave = async () => {
    const isDone = await AppManager.whileBusy(async () => {
      // Other managers may have changed something else since the form was opened.
      if (this.changed.length > 0) await this.read();
      const failures: unknown[] = [];
      for (const group of ['about', 'rule', 'lang'] as const) {
        if (!this.changed.includes(group)) continue;
        try {
          this.team = await this.save(group);
          runInAction(() => {
            this.changed = this.changed.filter((other) => other !== group);
          });
        } catch (error) {
          failures.push(error);
        }
      }
      if (failures.length > 0) throw failures[0];
    });
    if (!isDone) return;
    this.onDiscard();
    this.close();
  };

  /** Leaving without saving throws the changes away; they only outlive a closed app. */
  onDiscard = () => this.draft?.clear();

  private save(group: Group) {
    const { team } = this;
    const { teamId } = this.params;
    if (group === 'about') return TeamService.updateAbout(teamId, this.about ?? '', this.intention ?? null, team);
    if (group === 'rule') return TeamService.updateRule(teamId, this.rule ?? '');
    const { countryCode, timezoneName, languageCode } = this;
    return TeamService.updateLang(teamId, countryCode ?? '', timezoneName ?? '', languageCode ?? '', team);
  }
}

const toFields = ({ goal, about, rule, countryCode, timezone, languageCodes }: TeamDetailModel): Fields => ({
  intention: goal,
  about,
  rule,
  countryCode,
  timezoneName: timezone,
  languageCode: languageCodes[0],
});

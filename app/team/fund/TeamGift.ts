import { Once } from '../../core/requests/Once';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../../member/MemberService';
import { TeamService } from '../TeamService';

/** The star gems that a member gives to a team's fund, which aren't paid twice when an answer gets lost. */
export class TeamGift {
  private readonly once = new Once(() => I18n.t('team_info_scrim_fund_title'));
  /** The member's star gems before the first try. */
  private gemsBefore = 0;
  /** What was tried since then. */
  private triedAmounts: readonly number[] = [];

  /**
   * `gems` is what the member has. When an earlier gift turns out to have arrived, it counts, even if another amount was typed
   * since. Resolves with what was given.
   */
  async give(teamId: number, amount: string, gems: number): Promise<number> {
    if (this.once.triedAt === null) {
      this.gemsBefore = gems;
      this.triedAmounts = [];
    }
    const pay = async () => {
      this.triedAmounts = [...this.triedAmounts, Number(amount)];
      await TeamService.donate(teamId, amount);
      return Number(amount);
    };
    return this.once.run(pay, (since) => this.find(teamId, since));
  }

  /**
   * The fund's history has a gift of an amount that was tried, and names the member, or they have less: how it names people
   * isn't certain, and gems that came in meanwhile may hide what was paid.
   */
  private async find(teamId: number, since: number) {
    const { balance } = await MemberService.queryVeroZuzs();
    const { username, nickname } = MemberService.myProfile;
    const hasLess = balance < this.gemsBefore;
    const isOwn = (name?: string) => hasLess || (!!name && [username, nickname].includes(name));
    const gifts = await TeamService.queryGiftsSince(teamId, since);
    const gift = gifts.find(({ amount, by }) => this.triedAmounts.includes(Number(amount)) && isOwn(by?.ref_key));
    if (!gift && !hasLess) this.gemsBefore = balance;
    return gift && Number(gift.amount);
  }
}

/** The first pages stand before the services behind them are loaded. */
export const loadMemberService = () => import('./MemberService').then(({ MemberService }) => MemberService);

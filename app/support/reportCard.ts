import { ScreenTracker } from '../core/analytics/ScreenTracker';
import { openPage } from '../core/navigation/openPage';
import { APP_STACK } from '../core/navigation/routeKeys';
import { MiscsAbuseViewModel } from './contactForms';

/** Opens the form that reports a team or a club, from the menu of its card. */
export function reportCard(abuseType: 'team' | 'club', abuseName: string) {
  const viewModel = new MiscsAbuseViewModel({
    abuseName,
    abuseType,
    customAnalysis: {
      analyze: ({ viewModel: { title, subtitle } }) => `${title}/${subtitle}`,
      onEnter: () => {
        const root = (path: string | null) =>
          `account/Help&Support/helpCenter/${path?.split('/').slice(-2).join('/') ?? ''}`;
        ScreenTracker.send(null, { root });
      },
      afterSend: () => {},
    },
  });
  openPage(APP_STACK.ContactForm, { viewModel });
}

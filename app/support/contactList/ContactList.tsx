import { ScrollView, StyleSheet, View } from 'react-native';
import { openPage } from '../../core/navigation/openPage';
import { Page } from '../../core/navigation/Page';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { color, space, type } from '../../ui/theme';
import type { ContactFormViewModel } from '../ContactFormViewModel';
import {
  BusinessPartnershipViewModel,
  LoginAccountCannotLoginViewModel,
  LoginAccountOtherViewModel,
  MiscsAbuseViewModel,
  MiscsOtherViewModel,
} from '../contactForms';
import { MenuGroupItem, MenuGroupTitle } from './MenuGroup';

interface Topic {
  titleKey: string;
  Form: new () => ContactFormViewModel;
}

const GROUPS: readonly { titleKey: string; topics: readonly Topic[] }[] = [
  {
    titleKey: 'me_contact_us_login_title',
    topics: [
      { titleKey: 'me_contact_us_login_cannot_login', Form: LoginAccountCannotLoginViewModel },
      { titleKey: 'me_contact_us_login_other_issue', Form: LoginAccountOtherViewModel },
    ],
  },
  {
    titleKey: 'me_contact_us_misc',
    topics: [
      { titleKey: 'me_contact_us_misc_abuse', Form: MiscsAbuseViewModel },
      { titleKey: 'me_contact_us_other', Form: MiscsOtherViewModel },
    ],
  },
  {
    titleKey: 'me_contact_us_cooperation',
    topics: [{ titleKey: 'me_contact_us_cooperation_partner', Form: BusinessPartnershipViewModel }],
  },
];

/** The help centre: what members can write to the support about. */
export class ContactList extends Page {
  analyze() {
    return 'helpCenter';
  }

  render() {
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('me_menu_help_center')} onBackClick={this.goBack} />
        <ScrollView>
          {GROUPS.map(({ titleKey, topics }) => (
            <View key={titleKey} style={styles.group}>
              <MenuGroupTitle title={I18n.t(titleKey)} style={styles.heading} titleStyle={type.heading} />
              {topics.map((topic) => (
                <View key={topic.titleKey}>
                  <MenuGroupItem title={I18n.t(topic.titleKey)} onClick={() => open(topic)} />
                  <DividerLine style={styles.line} />
                </View>
              ))}
            </View>
          ))}
        </ScrollView>
      </View>
    );
  }
}

/** Each opening begins with an empty form. */
const open = ({ Form }: Topic) => openPage(APP_STACK.ContactForm, { viewModel: new Form() });

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  group: { marginBottom: space.xxl },
  heading: { minHeight: 65, paddingVertical: space.m },
  line: { backgroundColor: 'rgb(34, 33, 59)' },
});

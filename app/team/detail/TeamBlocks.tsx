import { Image } from 'expo-image';
import { observer } from 'mobx-react';
import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { AccomplishmentCard } from '../../ui/AccomplishmentCard';
import { ClubAvatar } from '../../ui/avatar/Avatar';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { pairedButton } from '../../ui/buttons/pairedButton';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { TeamPersonRow } from '../members/TeamPersonRow';
import type { Accomplishment, TeamDetailViewModel } from './TeamDetailViewModel';

type SectionProps = { title: string; wide?: boolean; children: React.ReactNode };

function Section({ title, wide = false, children }: SectionProps) {
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.heading}>
        {title}
      </Text>
      <View style={!wide && styles.inset}>{children}</View>
    </View>
  );
}

export const RuleBlock = ({ text }: { text: string }) => (
  <Section title={I18n.t('team_info_team_rule')}>
    <View style={styles.rule}>
      <View style={styles.ruleLine} />
      <Text style={styles.ruleText}>{text}</Text>
    </View>
  </Section>
);

export const ClubBlock = ({ name, logo }: { name: string; logo: string | null }) => (
  <Section title={I18n.t('team_joint_club')}>
    <View style={styles.club}>
      <ClubAvatar gradient source={{ uri: logo }} style={styles.clubLogo} />
      <Text style={styles.clubName}>{name}</Text>
    </View>
  </Section>
);

export const DescriptionBlock = ({ text }: { text: string }) => (
  <Section title={I18n.t('team_description')}>
    <Text style={type.body}>{text}</Text>
  </Section>
);

type Member = React.ComponentProps<typeof TeamPersonRow>['item'] & { role: string };

export const LineupBlock = ({ list }: { list: readonly Member[] }) => (
  <Section wide title={`${I18n.t('team_best_lineup')} (${list.length})`}>
    {list.map((member) => (
      <TeamPersonRow key={member.id} item={member} role={member.role} />
    ))}
  </Section>
);

export const AccomplishmentsBlock = ({ list }: { list: readonly Accomplishment[] }) => (
  <Section title={I18n.t('team_tournament_accomplishment')}>
    {list.map((each) => (
      <AccomplishmentCard key={each.id} {...each} />
    ))}
  </Section>
);

export const FundBlock = observer(function FundBlock({ viewModel }: { viewModel: TeamDetailViewModel }) {
  return (
    <Section title={I18n.t('team_info_scrim_fund_title')}>
      <View style={styles.fund}>
        <Image source={gem} accessible={false} style={styles.gem} />
        <Text style={type.name}>{viewModel.fundBalance}</Text>
      </View>
      <View style={styles.buttons}>
        <OutlineButton
          text={I18n.t('recommended_team_detail')}
          onClick={viewModel.onFundDetailClick}
          style={styles.button}
        />
        <PrimaryButton
          text={I18n.t('team_info_scrim_fund_donate_btn')}
          onClick={viewModel.onDonateClick}
          style={styles.button}
        />
      </View>
    </Section>
  );
});

const gem = require('../../assets/economy/verozuz.png');

const styles = StyleSheet.create({
  section: { gap: space.m, paddingTop: space.l, paddingBottom: space.l },
  heading: { ...type.heading, paddingHorizontal: space.l },
  inset: { gap: space.l, paddingHorizontal: space.l },
  rule: {
    flexDirection: 'row',
    gap: space.m,
    padding: space.m,
    borderRadius: radius.box,
    backgroundColor: color.raised,
  },
  ruleLine: { width: 2, borderRadius: 1, backgroundColor: color.link },
  ruleText: { ...type.body, flex: 1 },
  club: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  clubLogo: { width: 40, height: 40 },
  clubName: { ...type.title, flex: 1, fontWeight: '700' },
  fund: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: 72,
    paddingHorizontal: space.l,
    borderRadius: radius.box,
    backgroundColor: color.raised,
  },
  gem: { width: 40, height: 40 },
  buttons: { flexDirection: 'row', gap: space.s },
  button: { ...pairedButton, flexGrow: 1, flexShrink: 1, flexBasis: 100, height: 36 },
});

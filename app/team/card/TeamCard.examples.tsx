import { View } from 'react-native';
import { FeatureTeamCard } from './FeatureTeamCard';
import { TeamCard, type TeamCardData, TeamCardSkeleton } from './TeamCard';

const nothing = () => {};

const team: TeamCardData = {
  teamName: 'Emberfall Five',
  language: 'English',
  timezoneWithOffset: 'America/Sao_Paulo (GMT -3)',
  level: 'B',
  memberCount: 8,
  memberLimit: 20,
  isCompetitive: true,
  isHighActivity: true,
  gameName: 'Farsight Arena',
  serverName: 'EU West',
  tags: ['#support', '#diamond', '#evenings', '#weekends', '#no-voice-chat'].map((text) => ({ key: text, text })),
};
const apply = { text: 'Apply', onClick: nothing };
/** As long as a name can be. */
const longName = 'Donaudampfschiffbund';

const featured = ['Emberfall', 'Comets', 'Night Owls'].map((name, id) => ({
  id,
  name,
  applicationDescription: 'We look for a support with nerves, a headset and free evenings, and for somebody who cooks.',
  recommends: ['a', 'b', 'c'].slice(0, id + 1),
}));

export default [
  {
    name: 'Card of a team: on its own page, and in a list',
    wide: true,
    render: () => (
      <View style={{ gap: 16 }}>
        <TeamCard data={{ ...team, editAvatar: true }} />
        <TeamCard
          data={{ ...team, teamName: longName, isHighActivity: false, actionButton: apply, onClickCard: nothing }}
          searchText="SCHIFF"
        />
        <TeamCardSkeleton index={0} />
      </View>
    ),
  },
  {
    name: 'Recommended teams on a wall',
    wide: true,
    render: () => (
      <FeatureTeamCard
        viewModel={{ title: 'home_recommend_team', teams: featured, moreClick: nothing, goToRecruitDetail: nothing }}
      />
    ),
  },
];

import { View } from 'react-native';
import { ClubModel } from '../records/ClubModel';
import { ClubCard, ClubCardSkeleton } from './ClubCard';
import { ClubCardViewModel } from './ClubCardViewModel';
import { FeaturedClubCard } from './FeaturedClubCard';
import { RepresentativeTeamsCard } from './RepresentativeTeamsCard';

const nothing = () => {};

const club = (more: object) =>
  new ClubCardViewModel(
    ClubModel.fromJSON({
      club_id: 1,
      url_key: 'couchlegends',
      name: 'Couch Legends',
      tagline: 'Weekly scrims, bad snacks, good people.\nNew players are welcome.',
      follower_count: 18204,
      member_count: 1312,
      ...more,
    }),
  );

/** As long as a club's name can be. */
const longName = 'Gesellschaft für alte Spiele 1';

export default [
  {
    name: 'Card of a club',
    wide: true,
    render: () => (
      <View>
        <ClubCard data={club({ is_member: true, is_follower: true, club_avatar: { is_vt_official: true } })} />
        <ClubCard data={club({ name: longName, is_feature: true, is_request: true })} searchText="ALTE" />
        <ClubCard data={club({ is_owner: true, tagline: null })} />
        <ClubCardSkeleton index={0} />
      </View>
    ),
  },
  {
    name: 'Featured club among posts',
    wide: true,
    render: () => (
      <View>
        {[false, true].map((isFollower) => (
          <FeaturedClubCard
            key={`${isFollower}`}
            viewModel={{
              name: 'Sofa',
              isFollower,
              followerCount: 12345,
              tournamentName: 'Winter Open',
              vacancy: '12 / 64',
              time: '2026/12/30 18:00',
              onCardClick: nothing,
              onFollow: nothing,
              onUnFollow: nothing,
            }}
          />
        ))}
      </View>
    ),
  },
  {
    name: 'Teams that play for a club',
    wide: true,
    render: () => (
      <RepresentativeTeamsCard
        viewModel={{
          id: 'teams',
          type: 'RepresentativeTeams',
          title: 'social_club_representative_team',
          list: [{ teams: [{ ID: 1, name: 'Nightshift' }] }, { teams: [{ ID: 2, name: 'LastBusHome' }] }],
          moreClick: nothing,
        }}
      />
    ),
  },
];

import { View } from 'react-native';
import { ClubCard, ClubCardSkeleton } from './ClubCard';
import { ClubCardViewModel } from './ClubCardViewModel';
import { ClubModel } from './ClubModel';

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

const longName = 'Die Gesellschaft zur Erhaltung alter Spiele';

export default [
  {
    name: 'Card of a club',
    wide: true,
    render: () => (
      <View>
        <ClubCard data={club({ is_member: true, is_follower: true, club_avatar: { is_vt_official: true } })} />
        <ClubCard data={club({ name: longName, is_feature: true, is_request: true })} searchText="ERHALT" />
        <ClubCard data={club({ is_owner: true, tagline: null })} />
        <ClubCardSkeleton index={0} />
      </View>
    ),
  },
];

import { StyleSheet, View } from 'react-native';
import { ROLE } from '../app/core/constants/socialConstants';
import { Avatar } from '../app/ui/avatar/Avatar';
import { NavBar } from '../app/ui/bars/NavBar';
import { ItemMoreMenu } from '../app/ui/list/ItemMoreMenu';
import { ListItemCard } from '../app/ui/list/ListItemCard';
import { NavBarListView } from '../app/ui/list/NavBarListView';

type Member = { id: number; name: string; isOnline: boolean };

const NAMES = ['Aurelia', 'Bartholomäus', 'Chiyo', 'Dragonslayer_of_the_north_4711', 'Émile', '山田太郎', 'Zoë'];
const OPTIONS = [{ ID: 'remove', name: 'Remove' }];

const renderMember = ({ item }: { item: Member }) => (
  <ListItemCard
    name={item.name}
    role={item.id % 3 === 0 ? [ROLE.Admin] : [ROLE.Member]}
    subtitle={`#${item.id}`}
    isVerified={item.id % 5 === 0}
    isOnline={item.isOnline}
    avatar={<Avatar style={styles.avatar} />}
    menu={<ItemMoreMenu options={OPTIONS} />}
  />
);

/** As long as the longest member lists: what `npm run bench` scrolls through. */
export function MemberList({ count }: { count: number }) {
  const members = Array.from({ length: count }, (_, id) => ({
    id,
    name: `${NAMES[id % NAMES.length]} ${id}`,
    isOnline: id % 4 === 0,
  }));
  return (
    <View style={styles.page}>
      <NavBar title={`${count}`} />
      <NavBarListView list={members} renderItem={renderMember} keyExtractor={keyOf} />
    </View>
  );
}

const keyOf = ({ id }: Member) => `${id}`;

const styles = StyleSheet.create({ page: { flex: 1 }, avatar: { width: 60, height: 60, borderRadius: 30 } });

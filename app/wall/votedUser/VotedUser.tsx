import Right from '@phosphor-icons/core/assets/regular/caret-right.svg';
import { FlatList, StyleSheet, View } from 'react-native';
import { showUserCard } from '../../core/navigation/commonPages';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { Avatar } from '../../ui/avatar/Avatar';
import { NavBar } from '../../ui/bars/NavBar';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import type { PollOptionRecord, PollVoter } from '../post/VotePostViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.VotedUser]: PollOptionRecord;
  }
}

/** Who has voted for one option of a poll. */
export class VotedUser extends Page<PollOptionRecord> {
  render() {
    const { title, people } = this.params;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('team_wall_poll_result_title')} onBackClick={this.goBack} />
        <FlatList
          data={people}
          keyExtractor={keyOf}
          renderItem={renderVoter}
          ListHeaderComponent={
            <View style={styles.header}>
              <Text style={styles.label}>{I18n.t('team_wall_poll_result_title').toLowerCase()}</Text>
              <Text style={styles.option}>{title}</Text>
            </View>
          }
          showsVerticalScrollIndicator={false}
          bounces={false}
        />
      </View>
    );
  }
}

const keyOf = ({ key }: PollVoter) => String(key);

const renderVoter = ({ item: { name, icon } }: { item: PollVoter }) => (
  <>
    <Touchable onPress={() => showUserCard(name)} style={styles.voter}>
      <Avatar gradient source={{ uri: icon }} style={styles.face} />
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <Right width={18} height={18} fill={color.textSecondary} />
    </Touchable>
    <DividerLine />
  </>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  header: { flexDirection: 'row', gap: space.m, margin: space.l },
  label: { ...type.body, color: color.textSecondary },
  option: { ...type.body, flex: 1, fontWeight: '700' },
  voter: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 7, paddingHorizontal: space.l },
  face: { width: 30, height: 30 },
  name: { ...type.title, flex: 1, fontWeight: '400' },
});

import { StyleSheet, View } from 'react-native';
import { ROLE } from '../../core/constants/socialConstants';
import { BaseScreen } from '../../core/navigation/BaseScreen';
import { CardBorderFrame } from '../avatar/CardBorderFrame';
import { RoleLegend } from './RoleLegend';

const ROLES = [
  { key: ROLE.Leader, name: 'team_leader' },
  { key: ROLE.CoLeader, name: 'team_coleader' },
  { key: ROLE.Member, name: 'me_menu_my_connection_role_member' },
];

/** For developers: no page leads here. */
export class Test extends BaseScreen {
  render() {
    return (
      <View style={styles.page}>
        <RoleLegend role={ROLES} />
        <CardBorderFrame />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'black' } });

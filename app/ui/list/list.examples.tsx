import Gear from '@phosphor-icons/core/assets/regular/gear-six.svg';
import { Switch, View } from 'react-native';
import { ROLE } from '../../core/constants/socialConstants';
import { I18n } from '../../core/texts/I18n';
import { Avatar } from '../avatar/Avatar';
import { AcceptRemoveFooter } from './AcceptRemoveFooter';
import { ItemMoreMenu } from './ItemMoreMenu';
import { ListItemCard } from './ListItemCard';
import { RoleLegend } from './RoleLegend';
import { SettingItem } from './SettingItem';
import { SettingRow } from './SettingRow';

const nothing = () => {};
const avatar = <Avatar style={{ width: 60, height: 60, borderRadius: 30 }} />;
const icon = require('../../assets/appIcon/icon.png');
const address = typeof icon === 'string' ? icon : (icon.uri ?? icon.src ?? '');

export default [
  {
    name: 'Member rows',
    wide: true,
    render: () => (
      <View>
        <ListItemCard
          name="Maximiliane von Hohenfels-Berg"
          role={[ROLE.Owner, ROLE.Admin]}
          subtitle="hohenfels#4711"
          isVerified
          isOnline
          avatar={avatar}
          menu={<ItemMoreMenu options={[{ ID: 1, name: I18n.t('btn_remove'), onClick: nothing }]} />}
          onClick={nothing}
        />
        <ListItemCard
          name="ドラゴンスレイヤーズ北日本連合会長山田太郎兵衛門之助一二三四五"
          role={I18n.t('team_coleader')}
          isOnline={false}
          avatar={avatar}
          icons={[address, `${address}#2`]}
        />
        <ListItemCard name="Kim" subtitle="kim" avatar={avatar} footer={<AcceptRemoveFooter />} />
      </View>
    ),
  },
  {
    name: 'Role legend',
    wide: true,
    render: () => (
      <RoleLegend
        role={[
          { key: ROLE.Leader, name: 'team_leader' },
          { key: ROLE.CoLeader, name: 'team_coleader' },
          { key: ROLE.Member, name: 'me_menu_my_connection_role_member' },
        ]}
      />
    ),
  },
  {
    name: 'Settings',
    wide: true,
    render: () => (
      <View>
        <SettingItem icon={Gear} title={I18n.t('lang')} value="English" onClick={nothing} />
        <SettingItem title={I18n.t('btn_announcement')}>
          <Switch accessibilityLabel={I18n.t('btn_announcement')} />
        </SettingItem>
        <SettingItem title={I18n.t('me_account_setting_reset_password_title')} />
        <SettingRow text={I18n.t('btn_edit')} onClick={nothing} />
        <SettingRow text={I18n.t('delete_account')} navigable={false} onClick={nothing} />
      </View>
    ),
  },
];

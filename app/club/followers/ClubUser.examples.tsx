import { View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { ClubUser, ClubUserSkeleton, Type } from './ClubUser';

const nothing = () => {};
const longName = 'Maximiliane von Hohenfels';

export default [
  {
    name: 'Somebody of a club',
    wide: true,
    render: () => (
      <View>
        <ClubUserSkeleton />
        <ClubUser data={{ name: 'Kim', onClick: nothing }} />
        <ClubUser data={{ name: longName, isBan: true, onClick: nothing }} searchText="HOHEN" />
        <ClubUser
          data={{
            type: Type.Member,
            name: 'Maximiliane',
            isOwner: true,
            isJudge: true,
            onClick: nothing,
            menuOptions: [{ ID: 'remove', name: I18n.t('btn_remove') }],
          }}
        />
        <ClubUser data={{ name: longName, onClick: nothing, onInviteClick: nothing }} />
        <ClubUser
          data={{ name: 'Kim', onClick: nothing, onInviteClick: nothing, statusText: I18n.t('btn_announcement') }}
        />
      </View>
    ),
  },
];

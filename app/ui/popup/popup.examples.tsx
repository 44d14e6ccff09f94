import Heart from '@phosphor-icons/core/assets/regular/heart.svg';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import type { Toast } from '../../core/app/appState';
import { I18n } from '../../core/texts/I18n';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { Touchable } from '../buttons/Touchable';
import { ItemMoreMenu } from '../list/ItemMoreMenu';
import { Light } from '../surface/Light';
import { Text } from '../Text';
import { color, radius, type } from '../theme';
import { ActionSheet, type ActionSheetHandle } from './ActionSheet';
import { BackClosingMenu } from './BackClosingMenu';
import { withBackHandler } from './backHandlers';
import { ToastLayer } from './ToastLayer';
import { withPopupCard } from './withPopupCard';

const nothing = () => {};

function Sheet({ length = 3 }) {
  const sheet = React.useRef<ActionSheetHandle>(null);
  const [chosen, setChosen] = React.useState('');
  const options = [
    { name: I18n.t('me_profile_avatar_take_photo') },
    { name: I18n.t('me_profile_avatar_from_library') },
    { name: I18n.t('me_profile_avatar_delete'), isDelete: true },
    ...Array.from({ length: length - 3 }, (_, i) => ({ text: `${i + 4}` })),
  ];
  return (
    <View style={styles.column}>
      <PrimaryButton text={I18n.t('btn_more')} onClick={() => sheet.current?.show()} />
      <Text>{chosen}</Text>
      <ActionSheet setRef={sheet} options={options} onSelect={(index) => setChosen(`${index}`)} />
    </View>
  );
}

const News = withBackHandler(
  withPopupCard(() => (
    <View style={styles.card}>
      <Light />
      <Text style={type.body}>{I18n.t('permanent_deletion_desc')}</Text>
      <PrimaryButton text={I18n.t('btn_open_link')} onClick={nothing} />
    </View>
  )),
);

function PopupCard() {
  const [isShown, setShown] = React.useState(true);
  const close = () => setShown(false);
  return (
    <>
      <PrimaryButton text={I18n.t('btn_announcement')} onClick={() => setShown(true)} />
      <News enable={isShown} onClose={close} onMaskClick={close} />
    </>
  );
}

/** A tap does one thing, a long press offers more. */
function Reactions() {
  const [chosen, setChosen] = React.useState('–');
  return (
    <View style={styles.row}>
      <BackClosingMenu
        opensOnLongPress
        placement="above"
        accessibilityLabel={I18n.t('a11y_react')}
        onPress={() => setChosen('♥')}
        menuStyle={styles.reactions}
        renderMenu={(close) =>
          ['♥', '☺', '☹'].map((sign) => (
            <Touchable
              key={sign}
              accessibilityRole="menuitem"
              onPress={() => {
                setChosen(sign);
                close();
              }}
              style={styles.reaction}
            >
              <Text style={type.heading}>{sign}</Text>
            </Touchable>
          ))
        }
      >
        <Heart width={24} height={24} fill={color.text} />
      </BackClosingMenu>
      <Text>{chosen}</Text>
    </View>
  );
}

const shown = (kind: Toast['kind'], text: string) => () => (
  <ToastLayer toast={{ kind, text, duration: 3_600_000 }} onClose={nothing} />
);

export default [
  { name: 'Action sheet', render: () => <Sheet /> },
  { name: 'Action sheet, longer than the screen', render: () => <Sheet length={24} /> },
  { name: 'Popup card', height: 320, render: () => <PopupCard /> },
  { name: 'Toast at the lower end', height: 140, render: shown('bottom', I18n.t('no_data_common')) },
  { name: 'Toast, success', height: 200, render: shown('success', I18n.t('sticker_purchase_done_desc')) },
  { name: 'Toast, warning', height: 280, render: shown('warning', I18n.t('permanent_deletion_desc')) },
  { name: 'Menu by a long press', height: 120, render: () => <Reactions /> },
  {
    name: 'Row menu',
    render: () => (
      <View style={styles.end}>
        <ItemMoreMenu
          options={[
            { ID: 1, name: I18n.t('btn_edit'), onClick: nothing },
            { ID: 2, name: I18n.t('social_team_list_filter_reset'), onClick: nothing },
          ]}
        />
      </View>
    ),
  },
];

const styles = StyleSheet.create({
  column: { gap: 8 },
  row: { marginTop: 'auto', flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  reactions: { flexDirection: 'row', paddingVertical: 0, borderRadius: radius.round },
  reaction: { width: 50, height: 46, alignItems: 'center', justifyContent: 'center' },
  end: { alignItems: 'flex-end' },
  card: {
    flex: 1,
    gap: 12,
    margin: 16,
    marginTop: 44,
    padding: 16,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: color.card,
  },
});

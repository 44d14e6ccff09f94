import Bin from '@phosphor-icons/core/assets/regular/trash.svg';
import * as React from 'react';
import { type AccessibilityActionEvent, StyleSheet, View } from 'react-native';
import { AppManager } from '../core/app/AppManager';
import { I18n } from '../core/texts/I18n';
import { date2YYYYMMDD } from '../core/utils/dates';
import { Avatar, ClubAvatar } from '../ui/avatar/Avatar';
import { Touchable } from '../ui/buttons/Touchable';
import { RowSkeleton, type SkeletonRow } from '../ui/list/Skeleton';
import { Text } from '../ui/Text';
import { color, hairline, space, type } from '../ui/theme';
import { ActionRunner } from './ActionRunner';
import type { NotificationEntry } from './NotificationEntry';
import { type NotificationRun, notificationRuns } from './notificationText';

type NotificationItemProps = { item: NotificationEntry };

/**
 * A tap opens what the notification is about, one on a name in its text that name alone. It is drawn once for each
 * notification: what was new stays marked as such for as long as the member looks.
 */
export const NotificationItem = React.memo(
  function NotificationItem({ item: { data, action, remove } }: NotificationItemProps) {
    const runs = notificationRuns(data);
    const content = (
      <>
        <Picture {...action.params} />
        <View style={styles.words}>
          <Text style={styles.text}>{runs.map(drawRun)}</Text>
          <Text style={styles.date}>{date2YYYYMMDD(data.createdTime, ' / ')}</Text>
        </View>
      </>
    );
    return (
      <View style={[styles.row, !data.seen && styles.unseen]}>
        {ActionRunner.isNavigateAction(action.name) ? (
          <Touchable onPress={() => ActionRunner.run(action)} style={styles.content} {...namesFor(runs)}>
            {content}
          </Touchable>
        ) : (
          <View style={styles.content}>{content}</View>
        )}
        <View style={styles.end}>
          {!data.dismissible && (
            <Touchable
              aria-label={I18n.t('btn_delete')}
              onPress={remove}
              drawnWidth={BIN_SIZE}
              drawnHeight={BIN_SIZE}
              style={styles.bin}
            >
              <Bin width={20} height={20} fill={color.textSecondary} />
            </Touchable>
          )}
        </View>
      </View>
    );
  },
  (before, after) => before.item.id === after.item.id,
);

function Picture({ image_type, logo_image }: NotificationEntry['action']['params']) {
  const source = logo_image && { uri: AppManager.getAbsoluteURL(logo_image) };
  if (image_type === 'club') return <ClubAvatar gradient source={source} style={styles.picture} />;
  return <Avatar gradient isTeam={image_type === 'team'} source={source} style={styles.picture} />;
}

const drawRun = ({ text, isName, open }: NotificationRun, at: number) =>
  isName ? (
    <Text key={at} role={open && 'link'} onPress={open} style={styles.name}>
      {text}
    </Text>
  ) : (
    text
  );

/** A screen reader takes the row as a whole, and offers its names as further things to do. */
function namesFor(runs: readonly NotificationRun[]) {
  const names = runs.filter(({ open }) => open);
  return {
    accessibilityActions: names.map(({ text }, at) => ({ name: `${at}`, label: text })),
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      names[Number(nativeEvent.actionName)]?.open?.(),
  };
}

export const NotificationSkeleton: SkeletonRow = () => <RowSkeleton height={80} picture={PICTURE_SIZE} />;

const PICTURE_SIZE = 50;
const BIN_SIZE = 24;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingRight: space.l,
    backgroundColor: color.bar,
    borderBottomWidth: hairline,
    borderBottomColor: color.rowLine,
  },
  unseen: { backgroundColor: color.unread },
  content: { flex: 1, flexDirection: 'row', gap: space.m, paddingVertical: space.m, paddingLeft: space.l },
  picture: { width: PICTURE_SIZE, height: PICTURE_SIZE },
  words: { flex: 1, justifyContent: 'center' },
  text: { ...type.body, color: color.textSecondary },
  name: { color: color.text, fontWeight: '700' },
  date: { ...type.small, color: color.textSecondary, textAlign: 'right' },
  end: { width: BIN_SIZE, height: PICTURE_SIZE, marginTop: space.m, marginLeft: space.m, justifyContent: 'center' },
  bin: { width: BIN_SIZE, height: BIN_SIZE, alignItems: 'center', justifyContent: 'center' },
});

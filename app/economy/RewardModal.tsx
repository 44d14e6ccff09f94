import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { withModalCard } from '../ui/dialog/withModalCard';
import { HtmlText } from '../ui/HtmlText';
import { withBackHandler } from '../ui/popup/backHandlers';
import { Text } from '../ui/Text';
import { space, type } from '../ui/theme';
import { type RewardAction, RewardButton } from './RewardButton';

interface RewardCardProps {
  title?: string;
  /** May hold HTML. */
  description?: string;
  renderReward?: () => React.ReactNode;
  /** Stands between the description and the button. */
  renderMeta?: () => React.ReactNode;
  button: RewardAction;
}

function RewardCard({ title, description, renderReward, renderMeta, button }: RewardCardProps) {
  return (
    <View style={styles.card}>
      {!!title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      {renderReward?.()}
      {!!description && <HtmlText html={description} style={styles.description} />}
      {renderMeta?.()}
      <RewardButton button={button} style={styles.button} />
    </View>
  );
}

/** Shows a reward, and lets the member claim it. */
export const RewardModal = withBackHandler(withModalCard(RewardCard, null, null, { paddingHorizontal: 54 }));

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: space.xl, padding: 20, paddingTop: space.xl },
  title: { ...type.section, textAlign: 'center' },
  description: { fontSize: 13, lineHeight: 18, textAlign: 'center' },
  button: { height: 44, width: '100%' },
});

import type * as React from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { Text } from '../../ui/Text';
import { color, display, space, type } from '../../ui/theme';

/** The heading of a block of statistics; an action stands at its end. */
export const SectionHeader = ({ title, children }: { title: string; children?: React.ReactNode }) => (
  <View style={styles.header}>
    <Text role="heading" style={styles.headerText}>
      {title}
    </Text>
    {children}
  </View>
);

export const Label = ({ text, style }: { text: string; style?: StyleProp<TextStyle> }) => (
  <Text style={[styles.label, style]}>{text}</Text>
);

/** A figure under what it counts. */
export const Figure = ({ title, value, centred = false }: { title: string; value: string; centred?: boolean }) => (
  <View style={centred && styles.centred}>
    <Label text={title} style={centred && styles.centredText} />
    <Text style={type.figure}>{value}</Text>
  </View>
);

/** Three figures side by side. */
export const FigureRow = ({ figures }: { figures: readonly (readonly [title: string, value: string])[] }) => (
  <View style={styles.figures}>
    {figures.map(([title, value]) => (
      <View key={title} style={styles.third}>
        <Figure centred title={title} value={value} />
      </View>
    ))}
  </View>
);

interface WinLossProps {
  win: string;
  lose: string;
  /** Follows in parentheses. */
  winRate?: string;
}

/** "3W - 1L (75%)" */
export const WinLoss = ({ win, lose, winRate }: WinLossProps) => (
  <Text style={styles.label}>
    <Text style={[styles.label, styles.won]}>{win}W</Text> - <Text style={[styles.label, styles.lost]}>{lose}L</Text>
    {winRate !== undefined && ` (${winRate})`}
  </Text>
);

/** A picture that the servers have, at its size. An empty address leaves the room free. */
export const Badge = ({ address, width, height = width, corners = 0 }: BadgeProps) => (
  <FallbackImage
    source={address ? { uri: address } : null}
    // Badges are shown whole, while a picture with corners fills them.
    resizeMode={corners > 0 ? 'cover' : 'contain'}
    accessible={false}
    style={{ width, height, borderRadius: corners }}
  />
);

interface BadgeProps {
  address: string;
  width: number;
  height?: number;
  corners?: number;
}

const styles = StyleSheet.create({
  header: {
    minHeight: 47,
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingTop: space.m,
    paddingBottom: 6,
    paddingHorizontal: space.l,
    backgroundColor: color.page,
  },
  headerText: { ...type.section, flex: 1 },
  label: { ...type.small, color: color.textSecondary },
  centred: { alignItems: 'center' },
  centredText: { textAlign: 'center' },
  figures: { flexDirection: 'row', paddingBottom: space.l },
  third: { flex: 1, paddingHorizontal: space.xs },
  won: { fontWeight: '700', color: color.online },
  lost: { fontWeight: '700', color: color.error },
});

/** The display face within a line of text. */
export const inlineFigure: TextStyle = { ...display, fontSize: 15 };

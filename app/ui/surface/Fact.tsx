import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { Picture, type PictureSource } from '../Picture';
import { Text } from '../Text';
import { color, radius, space, type } from '../theme';

type FactProps = { icon: PictureSource; text?: string; tint?: string; children?: React.ReactNode };

/** One thing that a card says, behind its icon. */
export const Fact = ({ icon, text, tint = color.link, children }: FactProps) => (
  <View style={styles.fact}>
    <Picture source={icon} width={20} tint={tint} style={styles.icon} />
    <View style={styles.factText}>
      <Text style={type.body}>{text}</Text>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', gap: space.s },
  factText: { flex: 1 },
  icon: { borderRadius: radius.small },
});

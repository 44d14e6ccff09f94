import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { Text } from '../Text';
import { color, space, TOUCH_SIZE, type } from '../theme';

export interface FormSectionProps {
  title: string;
  /** What can be done with the whole section, such as "Edit" or "Add"; shown at the end of the heading. */
  action?: string | null;
  onAction?: () => void;
  /** Form rows reach from edge to edge; anything else, such as a field, keeps clear of the sides. */
  inset?: boolean;
  children?: React.ReactNode;
}

/** A heading of a form and what stands under it. */
export function FormSection({ title, action, onAction, inset = false, children }: FormSectionProps) {
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {action && (
          <Touchable
            accessibilityLabel={`${action} ${title}`}
            drawnHeight={type.section.lineHeight}
            onPress={onAction}
            style={styles.action}
          >
            <Text numberOfLines={1} style={styles.actionText}>
              {action}
            </Text>
          </Touchable>
        )}
      </View>
      <View style={inset && styles.inset}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { marginTop: space.xxl, gap: space.m },
  heading: { flexDirection: 'row', gap: space.l, paddingHorizontal: space.l },
  title: { ...type.section, flex: 1 },
  action: { minWidth: TOUCH_SIZE, alignItems: 'flex-end', justifyContent: 'center' },
  actionText: { ...type.body, color: color.accent },
  inset: { paddingHorizontal: space.l },
});

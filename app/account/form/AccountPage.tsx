import { Image } from 'expo-image';
import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardScrollView } from '../../platform/keyboard';
import { NavBar } from '../../ui/bars/NavBar';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';

interface AccountPageProps {
  /** In the bar. */
  title?: string;
  /** Large, above the content. */
  heading?: string;
  onBack?: () => void;
  /** Without the night sky. */
  isPlain?: boolean;
  children: React.ReactNode;
}

/** The frame of every page on the way in: the night sky, a bar without a ground, and one column that scrolls. */
export function AccountPage({ title, heading, onBack, isPlain = false, children }: AccountPageProps) {
  return (
    <View style={styles.page}>
      {!isPlain && (
        <Image source={require('../../assets/brand/oobe_bg.png')} contentFit="cover" style={StyleSheet.absoluteFill} />
      )}
      {onBack && <NavBar title={title} onBackClick={onBack} style={styles.bar} />}
      <KeyboardScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        bottomOffset={ROOM_UNDER_FIELD}
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        {heading && (
          <Text role="heading" numberOfLines={2} style={styles.heading}>
            {heading}
          </Text>
        )}
        {children}
      </KeyboardScrollView>
    </View>
  );
}

/** A field's rules stay above the keyboard with it. */
const ROOM_UNDER_FIELD = 120;

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: color.page },
  bar: { backgroundColor: 'transparent' },
  scroll: { flex: 1 },
  content: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 420,
    alignSelf: 'center',
    paddingHorizontal: space.xl,
    paddingBottom: space.xl,
  },
  heading: { ...type.name, textAlign: 'center', marginTop: space.l, marginBottom: space.xl },
});

import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardScrollView } from '../../platform/keyboard';
import { NavBar } from '../../ui/bars/NavBar';
import { color, space } from '../../ui/theme';

interface EditPageProps {
  title: string;
  onBack: () => void;
  children: React.ReactNode;
}

/** The frame of a page on which one thing about the account is entered. */
export function EditPage({ title, onBack, children }: EditPageProps) {
  return (
    <View style={styles.page}>
      <NavBar title={title} onBackClick={onBack} />
      <KeyboardScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        {children}
      </KeyboardScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  scroll: { flex: 1 },
  content: { width: '100%', maxWidth: 420, alignSelf: 'center', padding: space.xl, gap: space.xl },
});

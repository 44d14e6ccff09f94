import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardScrollView } from '../../platform/keyboard';
import { NavBar } from '../../ui/bars/NavBar';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { color } from '../../ui/theme';
import { MaskBlock } from '../MaskBlock';

type StepPageProps = {
  title: string;
  onBack: () => void;
  /** Stands under the scrolled part. */
  footer?: React.ReactNode;
  children: React.ReactNode;
};

/** What the steps of a registration have in common. */
export const StepPage = ({ title, onBack, footer, children }: StepPageProps) => (
  <View style={styles.page}>
    <NavBar title={title} onBackClick={onBack} />
    <KeyboardScrollView
      bounces={false}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.scroll}
    >
      {children}
    </KeyboardScrollView>
    {footer}
  </View>
);

/** Between the sections. */
export const SectionEnd = () => <DividerLine style={styles.end} />;

/** Between members of one section. */
export const MemberEnd = () => (
  <MaskBlock>
    <DividerLine style={[styles.end, styles.inset]} />
  </MaskBlock>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  scroll: { flex: 1 },
  end: { height: 2 },
  inset: { width: 'auto', marginHorizontal: 16 },
});

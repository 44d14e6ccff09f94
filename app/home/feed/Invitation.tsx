import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import type { HomeViewModel } from './HomeViewModel';

/** Tells whoever follows nobody yet how the feed comes to life. */
export const Invitation = observer(function Invitation({ viewModel }: { viewModel: HomeViewModel }) {
  if (!viewModel.isStarting) return null;
  return (
    <View style={styles.block}>
      <Text role="heading" style={type.section}>
        {I18n.t('version3_tutorial_page1_title')}
      </Text>
      <Text style={styles.text}>{I18n.t('version3_tutorial_page1_subtitle')}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  block: {
    gap: space.s,
    padding: space.l,
    backgroundColor: color.bar,
    borderBottomWidth: space.s,
    borderBottomColor: color.page,
  },
  text: { ...type.body, color: color.textSecondary },
});

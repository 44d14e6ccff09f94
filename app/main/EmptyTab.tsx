import { StyleSheet, View } from 'react-native';
import { TabPage } from '../core/navigation/TabPage';
import { I18n } from '../core/texts/I18n';
import { NavBar } from '../ui/bars/NavBar';
import { color } from '../ui/theme';

/** Stands for a main tab that isn't built yet: its bar and nothing more. */
export class EmptyTab extends TabPage<{ title: string }> {
  render() {
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t(this.params.title)} />
      </View>
    );
  }
}

// The tab that was shown before lies beneath.
const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });

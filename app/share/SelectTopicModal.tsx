import { StyleSheet, View } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { NavBar } from '../ui/bars/NavBar';
import { withBackHandler } from '../ui/popup/backHandlers';
import { color } from '../ui/theme';
import type { SelectTopicScreenViewModel } from '../wall/topics/SelectTopicScreenViewModel';
import { TopicList } from '../wall/topics/TopicList';
import { withOverlayModal } from './withOverlayModal';

type SelectTopicProps = {
  viewModel: SelectTopicScreenViewModel;
  onClose: () => void;
};

function SelectTopic({ viewModel, onClose }: SelectTopicProps) {
  const choose = (code: string) => {
    viewModel.onTopicPress(code);
    viewModel.onClose?.();
  };
  return (
    <View style={styles.page}>
      <NavBar title={I18n.t('social_post_select_topic')} onBackClick={onClose} />
      <TopicList list={viewModel.list} selectedTopic={viewModel.selectedTopic} onTopicPress={choose} />
    </View>
  );
}

/** The topics, over the post that is being written. */
export const SelectTopicModal = withBackHandler(withOverlayModal(SelectTopic));

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.bar } });

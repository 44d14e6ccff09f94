import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import type { VotePostViewModel } from '../post/VotePostViewModel';
import { PollOptionRow } from './PollOptionRow';
import { TextArea } from './TextArea';
import { withPostFrame } from './withPostFrame';

/** On a wall; the page with the comments shows all of them. */
const SHOWN_OPTIONS = 3;

export const VoteCard = withPostFrame<VotePostViewModel>(
  observer(function Poll({ viewModel, useHeader }) {
    const { pollQuestion, pollOptionsList, onDetailOpen } = viewModel;
    const shown = useHeader ? pollOptionsList.slice(0, SHOWN_OPTIONS) : pollOptionsList;
    const hidden = pollOptionsList.length - shown.length;
    return (
      <>
        {pollQuestion !== '' && <TextArea viewModel={viewModel} />}
        {shown.map((option) => (
          <PollOptionRow key={option.key} data={option} viewModel={viewModel} />
        ))}
        {hidden > 0 && (
          <View style={styles.more}>
            <DividerLine />
            <Touchable onPress={onDetailOpen} drawnHeight={20}>
              <Text style={styles.moreText}>{format(I18n.t('social_poll_see_more'), hidden)}</Text>
            </Touchable>
          </View>
        )}
      </>
    );
  }),
);

const styles = StyleSheet.create({
  more: { gap: 14, marginTop: 18, paddingHorizontal: space.l },
  moreText: { ...type.body, color: color.accent, textAlign: 'center' },
});

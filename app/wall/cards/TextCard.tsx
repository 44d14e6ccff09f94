import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { space } from '../../ui/theme';
import { LinkPreview } from '../links/LinkPreview';
import type { TextPostViewModel } from '../post/TextPostViewModel';
import { TextArea } from './TextArea';
import { withPostFrame } from './withPostFrame';

export const TextCard = withPostFrame<TextPostViewModel>(
  observer(function TextContent({ viewModel }) {
    return (
      <>
        <TextArea viewModel={viewModel} />
        <View style={styles.link}>
          <LinkPreview showMeta msg={viewModel.linkMessage} />
        </View>
      </>
    );
  }),
);

const styles = StyleSheet.create({ link: { marginHorizontal: space.l } });

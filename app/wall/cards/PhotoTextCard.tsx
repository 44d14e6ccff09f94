import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { space } from '../../ui/theme';
import type { PhotoTextPostViewModel } from '../post/PhotoTextPostViewModel';
import { PhotoGrid } from './PhotoGrid';
import { TextArea } from './TextArea';
import { withPostFrame } from './withPostFrame';

export const PhotoTextCard = withPostFrame<PhotoTextPostViewModel>(
  observer(function PhotoText({ viewModel }) {
    const { textContent, photoList } = viewModel;
    const open = (index: number) => {
      if (photoList.length > 1) {
        openPage(APP_STACK.PhotoList, { viewModel, index });
      } else {
        openPage(APP_STACK.Photo, { viewModel: photoList[0] });
      }
    };
    return (
      <>
        {!!textContent && (
          <View style={photoList.length > 0 && styles.text}>
            <TextArea viewModel={viewModel} />
          </View>
        )}
        <PhotoGrid photos={photoList} onPress={open} />
      </>
    );
  }),
);

const styles = StyleSheet.create({ text: { marginBottom: space.l + 2 } });

import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { AppManager } from '../../core/app/AppManager';
import { I18n } from '../../core/texts/I18n';
import type { PickedPicture } from '../../platform/pictures';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { Text } from '../Text';
import { color, space, type } from '../theme';
import { PickedPictureRow } from './PickedPictureRow';
import { Wrapper, type WrapperProps } from './Wrapper';

export interface ImagePickerProps extends WrapperProps {
  title?: string;
  max?: number;
  onChange?: (images: PickedPicture[]) => void;
}

/** The one row that keeps its own list: the pictures picked since it was shown. */
export function ImagePicker({ title, max = Number.POSITIVE_INFINITY, onChange, ...props }: ImagePickerProps) {
  const [images, setImages] = React.useState<PickedPicture[]>([]);
  // Picking takes as long as the member likes, and may end after other pictures were removed.
  const latest = React.useRef(images);

  const change = (list: PickedPicture[]) => {
    latest.current = list;
    setImages(list);
    onChange?.(list);
  };
  const pick = async () => {
    const picked = (await AppManager.pickImage())?.[0];
    if (!picked) return;
    const list = latest.current;
    change(list.some(({ uri }) => uri === picked.uri) ? list : [...list, picked]);
  };

  return (
    <Wrapper {...props}>
      <View style={styles.row}>
        <Text style={styles.title}>{title}</Text>
        <PrimaryButton
          text={I18n.t('form_upload_image')}
          disabled={images.length >= max}
          onClick={pick}
          style={styles.button}
        />
        {images.map(({ uri, fileName }) => (
          <PickedPictureRow
            key={uri}
            text={fileName}
            onRemove={() => change(latest.current.filter((image) => image.uri !== uri))}
          />
        ))}
      </View>
    </Wrapper>
  );
}

const styles = StyleSheet.create({
  row: { padding: space.l, gap: space.m },
  title: { ...type.body, color: color.textSecondary },
  button: { height: 44 },
});

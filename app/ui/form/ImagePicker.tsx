import Preview from '@phosphor-icons/core/assets/regular/image.svg';
import Bin from '@phosphor-icons/core/assets/regular/trash.svg';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { AppManager } from '../../core/app/AppManager';
import { I18n } from '../../core/texts/I18n';
import type { PickedPicture } from '../../platform/pictures';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { color, space, TOUCH_SIZE, type } from '../theme';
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
        <PrimaryButton text="+ Upload image" disabled={images.length >= max} onClick={pick} style={styles.button} />
        {images.map(({ uri, fileName }) => (
          <View key={uri} style={styles.image}>
            <Picture source={Preview} width={22} tint={color.textSecondary} />
            <Text numberOfLines={1} ellipsizeMode="middle" style={styles.name}>
              {fileName}
            </Text>
            <Touchable
              accessibilityLabel={`${I18n.t('btn_remove')} ${fileName}`}
              onPress={() => change(latest.current.filter((image) => image.uri !== uri))}
              style={styles.bin}
            >
              <Picture source={Bin} width={22} tint={color.textSecondary} />
            </Touchable>
          </View>
        ))}
      </View>
    </Wrapper>
  );
}

const styles = StyleSheet.create({
  row: { padding: space.l, gap: space.m },
  title: { ...type.body, color: color.textSecondary },
  button: { height: 44 },
  image: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flex: 1, fontSize: 16, lineHeight: 22 },
  bin: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
});

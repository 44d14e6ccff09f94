import type * as React from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { StickerPicture } from '../../chat/StickerPicture';
import { Touchable } from '../../ui/buttons/Touchable';
import { RowBox } from '../../ui/list/RowBox';
import { RowSkeleton } from '../../ui/list/Skeleton';
import { Text } from '../../ui/Text';
import { space, type } from '../../ui/theme';
import type { StickerPackViewModel } from './StickerPackViewModel';

type StickerPackRowProps = {
  item: StickerPackViewModel;
  onClick?: (item: StickerPackViewModel) => void;
  titleStyle?: StyleProp<TextStyle>;
  /** Stands under the title. */
  children?: React.ReactNode;
  /** A button at the right end. */
  action?: React.ReactNode;
};

/** What the rows of both tabs have in common. */
export const StickerPackRow = ({ item, onClick, titleStyle, children, action }: StickerPackRowProps) => (
  <RowBox>
    <View style={styles.row}>
      <Touchable disabled={!onClick} onPress={() => onClick?.(item)} style={styles.pack}>
        <StickerPicture uri={item.icon} size={50} />
        <View style={styles.lines}>
          <Text numberOfLines={1} style={[styles.title, titleStyle]}>
            {item.title}
          </Text>
          {children}
        </View>
      </Touchable>
      {action}
    </View>
  </RowBox>
);

const ROW_HEIGHT = 70;

export const StickerPackSkeleton = () => <RowSkeleton height={ROW_HEIGHT} picture={50} />;

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingRight: space.l },
  pack: {
    flex: 1,
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingLeft: space.l,
  },
  lines: { flex: 1, gap: space.xs },
  title: { ...type.title, fontWeight: '700' },
});

import { FlatList, StyleSheet, useWindowDimensions } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { BackClosingMenu } from '../../ui/popup/BackClosingMenu';
import { Light } from '../../ui/surface/Light';
import { color, radius } from '../../ui/theme';
import type { Sticker } from '../StickerPack';
import { StickerPicture } from '../StickerPicture';

type StickerGridProps = { list: readonly Sticker[]; onStickerClick: (sticker: Sticker) => void };

const COLUMNS = 4;
const CELL = 95;

export function StickerGrid({ list, onStickerClick }: StickerGridProps) {
  const { width } = useWindowDimensions();
  return (
    <FlatList
      data={list}
      numColumns={COLUMNS}
      keyExtractor={codeOf}
      renderItem={({ item }) => <StickerItem icon={item.uri} onClick={() => onStickerClick(item)} />}
      showsVerticalScrollIndicator={false}
      bounces={false}
      contentContainerStyle={{ paddingHorizontal: Math.max(0, (width - COLUMNS * CELL) / 2) }}
    />
  );
}

const codeOf = ({ sticker_code }: Sticker) => sticker_code;

/** A tap shows the sticker larger; a tap on that one picks it. */
function StickerItem({ icon, onClick }: { icon: string; onClick: () => void }) {
  const label = I18n.t('a11y_stickers');
  return (
    <BackClosingMenu
      accessibilityLabel={label}
      placement="over"
      menuStyle={styles.popup}
      renderMenu={(close) => (
        <Touchable
          accessibilityRole="menuitem"
          accessibilityLabel={I18n.t('a11y_send')}
          onPress={() => {
            close();
            onClick();
          }}
          style={styles.large}
        >
          <Light style={styles.light} />
          <StickerPicture uri={icon} size={CELL} />
        </Touchable>
      )}
      style={styles.cell}
    >
      <StickerPicture uri={icon} size={80} />
    </BackClosingMenu>
  );
}

const styles = StyleSheet.create({
  cell: { width: CELL, height: CELL, maxWidth: '25%', alignItems: 'center', justifyContent: 'center' },
  popup: {
    minWidth: 115,
    paddingVertical: 0,
    borderRadius: radius.card,
    backgroundColor: color.menu,
    boxShadow: '0 0 20px rgba(94, 85, 255, 0.55)',
  },
  large: { width: 115, height: 115, alignItems: 'center', justifyContent: 'center' },
  light: { borderRadius: radius.card },
});

import Recent from '@phosphor-icons/core/assets/regular/clock.svg';
import Store from '@phosphor-icons/core/assets/regular/storefront.svg';
import type * as React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { BusyIndicator } from '../../ui/bars/BusyIndicator';
import { Touchable } from '../../ui/buttons/Touchable';
import { color, radius, space } from '../../ui/theme';
import { StickerPicture } from '../StickerPicture';
import { RECENT, type ShownPack } from './StickerPanelViewModel';

type StickerPackBarProps = {
  packs: readonly ShownPack[];
  activeId: string | number;
  loading: boolean;
  onPackClick: (pack: ShownPack) => void;
  onStoreClick: () => void;
};

/** The member's packs, and the way to the store. */
export function StickerPackBar({ packs, activeId, loading, onPackClick, onStoreClick }: StickerPackBarProps) {
  if (loading) return <BusyIndicator color={color.text} style={styles.bar} />;
  return (
    <View style={styles.bar}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        bounces={false}
        contentContainerStyle={styles.packs}
      >
        {packs.map((pack) => {
          const isRecent = pack.id === RECENT;
          return (
            <StickerPackTab
              key={pack.id}
              label={pack.title || I18n.t('sticker_untitled')}
              active={pack.id === activeId}
              isWide={isRecent}
              onClick={() => onPackClick(pack)}
            >
              {isRecent ? (
                <Recent width={24} height={24} fill={color.textSecondary} />
              ) : (
                <View style={styles.disc}>
                  <StickerPicture uri={pack.icon?.uri} size={20} />
                </View>
              )}
            </StickerPackTab>
          );
        })}
      </ScrollView>
      <View style={styles.divider} />
      <StickerPackTab label={I18n.t('sticker_tab_store')} isWide onClick={onStoreClick}>
        <Store width={20} height={20} fill={color.textSecondary} />
      </StickerPackTab>
    </View>
  );
}

type StickerPackTabProps = {
  label: string;
  active?: boolean;
  isWide?: boolean;
  onClick: () => void;
  children: React.ReactNode;
};

function StickerPackTab({ label, active = false, isWide = false, onClick, children }: StickerPackTabProps) {
  return (
    <Touchable
      accessibilityLabel={label}
      accessibilityState={{ selected: active }}
      onPress={onClick}
      drawnHeight={36}
      style={[styles.tab, isWide && styles.wide, active && styles.active]}
    >
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  bar: { height: 42, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  packs: { alignItems: 'center' },
  tab: { width: 44, height: 36, borderRadius: radius.box, alignItems: 'center', justifyContent: 'center' },
  wide: { width: 54, marginRight: space.s },
  active: { backgroundColor: 'rgba(255, 255, 255, 0.14)' },
  disc: {
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.field,
  },
  divider: { width: 1, height: 30, backgroundColor: color.field },
});

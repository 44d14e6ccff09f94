import Add from '@phosphor-icons/core/assets/bold/plus-bold.svg';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { color, space, type } from '../theme';
import type { TrayHandle } from '../tray/BottomTray';
import { SelectTray } from '../tray/SelectTray';
import type { TrayOption } from '../tray/TrayRow';
import { useTray } from './Picker';
import { TagChip } from './TagChip';
import { Wrapper, type WrapperProps } from './Wrapper';

export interface TagPickerProps<T extends TrayOption> extends Omit<WrapperProps, 'id'> {
  /** Names the tray's place above the app: unique on the page. */
  id: string;
  title?: string;
  trayTitle?: string;
  options?: readonly T[];
  tags?: readonly T[];
  onTagsChanged?: (tags: T[]) => void;
  limit?: number;
  disabled?: boolean;
  onOpen?: () => void;
  /** The tray. */
  ref?: React.Ref<TrayHandle>;
}

/** A form row with several choices, shown as chips. */
export function TagPicker<T extends TrayOption>({
  id,
  title = 'Title',
  trayTitle = 'Tray Title',
  options = NONE,
  tags = NONE,
  onTagsChanged,
  limit = 0,
  disabled = false,
  onOpen,
  ref,
  ...props
}: TagPickerProps<T>) {
  const { tray, close } = useTray(ref);
  const list = React.useMemo(() => {
    const chosen = new Set(tags.map(({ ID }) => ID));
    return options.map((option) => ({ ...option, selected: chosen.has(option.ID) }));
  }, [options, tags]);

  const remove = (ID: T['ID']) => onTagsChanged?.(tags.filter((tag) => tag.ID !== ID));
  const toggle = (ID: T['ID']) => {
    if (tags.some((tag) => tag.ID === ID)) remove(ID);
    else if (limit <= 0 || tags.length < limit) {
      const option = options.find((candidate) => candidate.ID === ID);
      if (option) onTagsChanged?.([...tags, option]);
    }
  };

  return (
    <Wrapper {...props} id={id}>
      <View style={styles.row}>
        <Text style={styles.title}>{title}</Text>
        <Touchable
          accessibilityLabel={`${I18n.t('btn_add')} ${title}`}
          disabled={disabled}
          drawnHeight={36}
          onPress={() => tray.current?.open()}
          style={[styles.add, disabled && styles.disabled]}
        >
          <Picture source={Add} width={16} tint={color.accent} />
        </Touchable>
        {tags.length > 0 && (
          <View style={styles.tags}>
            {tags.map(({ ID, name }) => (
              <TagChip key={ID} text={name} onRemove={() => remove(ID)} />
            ))}
          </View>
        )}
      </View>
      <SelectTray
        ref={tray}
        multiple
        portal={`tag-picker-tray-${id}`}
        title={limit > 0 ? `${trayTitle} (${tags.length}/${limit})` : trayTitle}
        list={list}
        onBack={close}
        onOpen={onOpen}
        onItemClick={({ ID }) => toggle(ID)}
      />
    </Wrapper>
  );
}

const NONE: readonly never[] = [];

const styles = StyleSheet.create({
  row: { padding: space.l, gap: space.m },
  title: { ...type.body, color: color.textSecondary },
  add: {
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: color.disabled,
  },
  disabled: { opacity: 0.5 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
});

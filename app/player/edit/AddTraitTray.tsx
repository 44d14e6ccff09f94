import { observer } from 'mobx-react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { TagChip } from '../../ui/form/TagChip';
import { TextInput } from '../../ui/Text';
import { color, noFocusRing, radius, space } from '../../ui/theme';
import { ContentTray } from '../../ui/tray/ContentTray';
import type { EditPlayerCardViewModel } from './EditPlayerCardViewModel';

const LONGEST_TRAIT = 30;

/** Where a member writes traits. What is typed stays when the tray is closed. */
export const AddTraitTray = observer(function AddTraitTray({ viewModel }: { viewModel: EditPlayerCardViewModel }) {
  const [text, setText] = useState('');
  const canAdd = viewModel.canAddTrait(text);
  const add = () => {
    if (!canAdd) return;
    viewModel.addTrait(text);
    setText('');
  };
  const placeholder = I18n.t('me_playercard_add_traits_placeholder');
  return (
    <ContentTray
      ref={viewModel.traitTray}
      title={I18n.t('me_playercard_add_traits').trim()}
      top={0}
      onBack={viewModel.closeAddTraitlTray}
    >
      <View style={styles.row}>
        <TextInput
          accessibilityLabel={placeholder}
          placeholder={placeholder}
          placeholderTextColor={color.placeholder}
          selectionColor={color.accent}
          value={text}
          onChangeText={(next) => next.length <= LONGEST_TRAIT && setText(next)}
          onSubmitEditing={add}
          enterKeyHint="done"
          style={styles.input}
        />
        <PrimaryButton text={I18n.t('btn_add')} disabled={!canAdd} onClick={add} style={styles.button} />
      </View>
      <View style={styles.chips}>
        {viewModel.traits.map((trait) => (
          <TagChip key={trait.text} text={trait.text} onRemove={() => viewModel.deleteTrait(trait.text)} />
        ))}
      </View>
    </ContentTray>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s, paddingHorizontal: space.l },
  input: {
    flex: 1,
    minWidth: 0,
    height: 44,
    paddingHorizontal: space.m,
    borderRadius: radius.box,
    backgroundColor: color.field,
    fontSize: 16,
    ...noFocusRing,
  },
  button: { flexGrow: 0, height: 44, minWidth: 72, borderRadius: radius.box },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, padding: space.l },
});

import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { ChoiceRow } from '../../ui/input/ChoiceRow';
import { InputField } from '../../ui/input/InputField';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import type { ContactFormViewModel } from '../ContactFormViewModel';
import { FIELD, FIELD_KEY, type FormField } from '../formOptions';

interface FieldProps {
  viewModel: ContactFormViewModel;
  field: FormField;
}

/** A field under its label, drawn by its kind. */
export function LabelledField({ onSelectClick, ...props }: FieldProps & { onSelectClick: () => void }) {
  const { label, required, type: kind } = props.field;
  return (
    <View>
      <Text style={styles.label}>{required === false ? label : `${label} *`}</Text>
      {kind === FIELD.ReasonTags && <ReasonTags {...props} />}
      {kind === FIELD.Select && <Select {...props} onPress={onSelectClick} />}
      {(kind === FIELD.Input || kind === FIELD.InputBlock) && <TextField {...props} />}
    </View>
  );
}

const TextField = observer(function TextField({ viewModel, field }: FieldProps) {
  const { key, key2 = key, label, disabled = false } = field;
  const value = viewModel.values[key2];
  const tip = viewModel.errTips[key2];
  const isEmail = key2 === FIELD_KEY.EMAIL;
  const isLong = field.type === FIELD.InputBlock;
  return (
    <InputField
      value={typeof value === 'string' ? value : null}
      // Keyboards put a blank behind an address that they suggest.
      onChange={(text) => viewModel.onFieldValueChange(field, isEmail ? text.trim() : text)}
      placeholder={isLong ? I18n.t('me_contact_us_detail_more_info_placeholder') : ''}
      accessibilityLabel={label}
      textLeft
      editable={!disabled}
      error={tip !== undefined}
      tips={tip}
      {...(isEmail && ({ autoComplete: 'email', inputMode: 'email' } as const))}
      // One line at first, and as many as the member writes.
      multiline={isLong}
      style={tip !== undefined && styles.wrong}
      inputStyle={[disabled && styles.disabled, isLong && styles.long]}
    />
  );
});

const Select = observer(function Select({ viewModel, field, onPress }: FieldProps & { onPress: () => void }) {
  return <ChoiceRow text={viewModel.selectedOption?.name ?? ''} isChosen label={field.label} onPress={onPress} />;
});

const ReasonTags = observer(function ReasonTags({ viewModel, field }: FieldProps) {
  return (
    <>
      {field.desc && <Text style={styles.description}>{field.desc}</Text>}
      <View style={styles.tags}>
        {viewModel.tags.map((tag) => {
          const isActive = viewModel.isTagActive(tag);
          return (
            <Touchable
              key={tag.ID}
              accessibilityRole="checkbox"
              accessibilityState={{ checked: isActive }}
              drawnHeight={36}
              onPress={() => viewModel.onReasonTagClicked(tag)}
              style={[styles.tag, isActive && styles.active]}
            >
              <Text numberOfLines={1} style={styles.tagText}>
                {tag.name}
              </Text>
            </Touchable>
          );
        })}
      </View>
    </>
  );
});

const styles = StyleSheet.create({
  label: { ...type.title, marginBottom: space.s },
  wrong: { borderColor: color.error },
  disabled: { color: color.textSecondary },
  long: { lineHeight: 22, paddingVertical: 10, maxHeight: 196 },
  description: { ...type.body, color: color.textSecondary, marginBottom: space.m },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  tag: {
    height: 36,
    maxWidth: '100%',
    justifyContent: 'center',
    paddingHorizontal: space.m,
    borderRadius: radius.small,
    backgroundColor: color.raised,
  },
  active: { backgroundColor: color.tabAccent },
  tagText: type.body,
});

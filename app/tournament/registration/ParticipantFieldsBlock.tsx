import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { FormBlocks } from '../../ui/form/FormBlocks';
import { MaskBlock } from '../MaskBlock';
import { AvatarInfoRow } from './AvatarInfoRow';
import { FieldType, type ParticipantFieldsModel } from './ParticipantFieldsModel';

/** Somebody who takes part, with a row for each question. */
export const ParticipantFieldsBlock = observer(function ParticipantFieldsBlock({
  viewModel,
}: {
  viewModel: ParticipantFieldsModel;
}) {
  const { member, fields, onFieldUpdate } = viewModel;
  return (
    <MaskBlock>
      <AvatarInfoRow mask={false} avatar={member.avatar} title={member.name} subtitle={member.nickname} />
      <DividerLine style={styles.line} />
      {fields.map((field) => {
        const { key, type, label, value } = field;
        if (type === FieldType.Image) {
          return (
            <FormBlocks.ImagePicker
              key={key}
              title={label}
              style={styles.row}
              max={1}
              onChange={(images) => onFieldUpdate(field, images)}
            />
          );
        }
        const placeholder = `${I18n.t('tournament_info_detail_required_data_placeholder').trim()} ${label}`;
        return (
          <FormBlocks.InputBlock
            key={key}
            title={label}
            style={styles.row}
            blockProps={{
              placeholder,
              value: typeof value === 'string' ? value : '',
              onChangeText: (text) => onFieldUpdate(field, text),
            }}
          />
        );
      })}
    </MaskBlock>
  );
});

// The block has the tint of form rows already.
const styles = StyleSheet.create({
  line: { width: 'auto', height: 2, marginHorizontal: 16 },
  row: { backgroundColor: 'transparent' },
});

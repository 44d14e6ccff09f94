import Check from '@phosphor-icons/core/assets/fill/check-circle-fill.svg';
import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { Picture } from '../../ui/Picture';
import { withBackHandler } from '../../ui/popup/backHandlers';
import { color } from '../../ui/theme';
import { BLURRED_CARD } from '../BlurredCard';
import { AvatarInfoRow } from './AvatarInfoRow';
import type { MemberEntry } from './application';
import { SelectionModalFrame } from './SelectionModalFrame';
import type { SelectMembersViewModel } from './SelectMembersViewModel';

type SelectMembersProps = { title: string; viewModel: SelectMembersViewModel; onClose: () => void };

const SelectMembers = observer(function SelectMembers({ title, viewModel, onClose }: SelectMembersProps) {
  const { members, loading, selected, selectedCount, count, isOkDisabled } = viewModel;
  return (
    <SelectionModalFrame
      title={`${title} (${selectedCount}/${count})`}
      loading={loading}
      disabled={isOkDisabled}
      onDidMount={viewModel.onDidMount}
      onLeft={onClose}
      onRight={viewModel.onOkClick}
      data={members}
      extraData={selected}
      keyExtractor={viewModel.keyExtractor}
      renderItem={({ item }) => (
        <MemberRow member={item} isPicked={!!selected[item.id]} onClick={() => viewModel.onMemberClick(item)} />
      )}
    />
  );
});

type MemberRowProps = { member: MemberEntry; isPicked: boolean; onClick: () => void };

const MemberRow = ({ member: { name, nickname, avatar }, isPicked, onClick }: MemberRowProps) => (
  <Touchable
    accessibilityRole="checkbox"
    accessibilityState={{ checked: isPicked }}
    accessibilityLabel={name}
    onPress={onClick}
    style={styles.row}
  >
    <AvatarInfoRow mask={false} avatar={avatar} title={name} subtitle={nickname}>
      {isPicked && <Picture source={Check} width={20} tint={color.link} />}
    </AvatarInfoRow>
  </Touchable>
);

export const SelectMembersModal = withBackHandler(withModalCard(SelectMembers, null, null, null, BLURRED_CARD));

const styles = StyleSheet.create({ row: { borderBottomWidth: 1, borderBottomColor: color.divider } });

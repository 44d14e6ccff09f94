import Check from '@phosphor-icons/core/assets/fill/check-circle-fill.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { Picture } from '../../ui/Picture';
import { withBackHandler } from '../../ui/popup/backHandlers';
import { color } from '../../ui/theme';
import { BLURRED_CARD } from '../BlurredCard';
import { AvatarInfoRow } from './AvatarInfoRow';
import type { TeamEntry } from './application';
import { SelectionModalFrame } from './SelectionModalFrame';
import type { SelectTeamViewModel } from './SelectTeamViewModel';

type SelectTeamProps = { viewModel: SelectTeamViewModel; onClose: () => void };

const SelectTeam = observer(function SelectTeam({ viewModel, onClose }: SelectTeamProps) {
  const { teams, loading, selected, isOkDisabled, keyExtractor, onDidMount, onOkClick, onTeamClick } = viewModel;
  return (
    <SelectionModalFrame
      title={I18n.t('tournament_info_select_team')}
      loading={loading}
      disabled={isOkDisabled}
      onDidMount={onDidMount}
      onLeft={onClose}
      onRight={onOkClick}
      data={teams}
      extraData={selected}
      keyExtractor={keyExtractor}
      renderItem={({ item }) => (
        <TeamRow team={item} isSelected={String(item.id) === String(selected?.id)} onClick={() => onTeamClick(item)} />
      )}
    />
  );
});

type TeamRowProps = { team: TeamEntry; isSelected: boolean; onClick: () => void };

const TeamRow = ({ team: { name, avatar }, isSelected, onClick }: TeamRowProps) => (
  <Touchable
    accessibilityRole="radio"
    accessibilityState={{ checked: isSelected }}
    accessibilityLabel={name}
    onPress={onClick}
    style={styles.row}
  >
    <AvatarInfoRow isTeam mask={false} avatar={avatar} title={name}>
      {isSelected ? <Picture source={Check} width={24} tint={color.link} /> : <View style={styles.ring} />}
    </AvatarInfoRow>
  </Touchable>
);

export const SelectTeamModal = withBackHandler(withModalCard(SelectTeam, null, null, null, BLURRED_CARD));

const styles = StyleSheet.create({
  row: { borderBottomWidth: 1, borderBottomColor: color.divider },
  ring: { width: 24, height: 24, borderRadius: 12, borderWidth: 1, borderColor: color.text },
});

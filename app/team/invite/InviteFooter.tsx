import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import type { PictureSource } from '../../ui/Picture';

export interface InviteFooterItem {
  statusText: string;
  statusIcon?: PictureSource | null;
  invitable: boolean;
  onInviteClick: () => void;
}

/** Under somebody who can be invited: the button, which also says when nothing is left to do. */
export const InviteFooter = observer(function InviteFooter({ item }: { item: InviteFooterItem }) {
  return (
    <View style={styles.footer}>
      <PrimaryButton
        text={item.statusText}
        icon={item.statusIcon}
        disabled={!item.invitable}
        onClick={item.onInviteClick}
        style={styles.button}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  footer: { paddingHorizontal: 16, paddingBottom: 16 },
  button: { height: 36 },
});

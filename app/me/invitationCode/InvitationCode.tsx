import Copy from '@phosphor-icons/core/assets/regular/copy.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, radius, space, TOUCH_SIZE, type } from '../../ui/theme';
import { InvitationCodeViewModel } from './InvitationCodeViewModel';

/** What new members enter to tell who invited them. Nothing leads here yet. */
@observer
export class InvitationCode extends Page {
  private readonly viewModel = new InvitationCodeViewModel();

  analyze() {
    return 'invitationCode';
  }

  onScreenEnter() {
    super.onScreenEnter();
    void this.viewModel.onEnter();
  }

  render() {
    const { code, onCopy } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('me_menu_invitation_code')} onBackClick={this.goBack} />
        <View style={styles.row}>
          <View style={styles.box}>
            <Text selectable numberOfLines={1} style={type.score}>
              {code}
            </Text>
          </View>
          <Touchable accessibilityLabel={I18n.t('a11y_copy')} disabled={!code} onPress={onCopy} style={styles.copy}>
            <Copy width={20} height={20} fill={color.accent} />
          </Touchable>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  row: { flexDirection: 'row', gap: space.m, padding: space.l, paddingTop: space.xl },
  box: {
    flex: 1,
    minHeight: TOUCH_SIZE,
    justifyContent: 'center',
    paddingHorizontal: space.l,
    borderRadius: radius.box,
    backgroundColor: color.field,
  },
  copy: {
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: color.raised,
  },
});

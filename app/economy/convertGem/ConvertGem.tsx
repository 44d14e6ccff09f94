import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { moneyFormat } from '../../core/utils/numbers';
import { Slider } from '../../platform/Slider';
import { NavBar } from '../../ui/bars/NavBar';
import { Portal } from '../../ui/popup/Portal';
import { Light } from '../../ui/surface/Light';
import { Text } from '../../ui/Text';
import { color, gradient, radius, space, type } from '../../ui/theme';
import { Amount } from '../Amount';
import { ConvertGemConfirmModal } from './ConvertGemConfirmModal';
import { type ConvertGemParams, ConvertGemViewModel, DEFAULT_COIN } from './ConvertGemViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ConvertGem]: ConvertGemParams;
  }
}

/** Turns star coins into star gems. Nothing leads here yet. */
@observer
export class ConvertGem extends Page<ConvertGemParams> {
  private readonly viewModel = new ConvertGemViewModel(this.params, this.closeAfterwards);

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.onGoBack();
  }

  render() {
    const { viewModel } = this;
    const { totalCoin, costCoin, verozuz, disabled, onConvertConfirm, onConvertCancel } = viewModel;
    return (
      <View style={styles.page}>
        <NavBar
          title={I18n.t('me_gem_convert_title2')}
          titleStyle={styles.title}
          onCloseClick={this.goBack}
          action={NavBar.ACTION.Convert}
          onActionClick={viewModel.onSubmit}
          actionDisabled={disabled}
        />
        <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          <View style={styles.row}>
            <Text style={styles.label}>{I18n.t('me_gem_convert_cost_gem')}</Text>
            <Amount of="coins" value={costCoin} />
            <Text style={styles.total}>{`/ ${moneyFormat(totalCoin)}`}</Text>
          </View>
          <Slider
            value={costCoin}
            minimum={DEFAULT_COIN}
            maximum={Math.max(DEFAULT_COIN, totalCoin)}
            step={1}
            disabled={disabled}
            onChange={viewModel.onSliderValueChange}
            tint={gradient[0]}
            trackTint={color.track}
            accessibilityLabel={I18n.t('me_gem_convert_cost_gem')}
          />
          <View style={styles.gain}>
            <Light />
            <View style={styles.row}>
              <Text style={styles.label}>{I18n.t('me_gem_convert_get_how_many2')}</Text>
              <Amount of="gems" value={verozuz} />
            </View>
            <Text style={styles.hint}>{I18n.t('me_gem_convert_hint2')}</Text>
          </View>
        </ScrollView>
        {viewModel.showConfirm && (
          <Portal name="covert-gem-modal">
            <ConvertGemConfirmModal
              enable
              costCoin={costCoin}
              diamond={verozuz}
              onConfirm={onConvertConfirm}
              onCancel={onConvertCancel}
              onClose={onConvertCancel}
            />
          </Portal>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  title: { fontSize: 18 },
  content: { gap: space.m, padding: space.l },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  label: { ...type.body, flex: 1 },
  total: { ...type.body, color: color.textSecondary },
  gain: {
    gap: space.m,
    marginTop: space.m,
    padding: space.l,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: color.raised,
  },
  hint: { ...type.small, color: color.textSecondary },
});

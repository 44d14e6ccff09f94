import { Image } from 'expo-image';
import { observer } from 'mobx-react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { BusyIndicator } from '../../ui/bars/BusyIndicator';
import { NavBar } from '../../ui/bars/NavBar';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { ModalFooter } from '../../ui/dialog/ModalFooter';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { withBackHandler } from '../../ui/popup/backHandlers';
import { Portal } from '../../ui/popup/Portal';
import { Text } from '../../ui/Text';
import { color, radius, space, Theme, type } from '../../ui/theme';
import { OrvaneStoreViewModel, type PointProduct, withSeparators } from './OrvaneStoreViewModel';

/** Where VeroZuz become points for the translation of messages. */
@observer
export class OrvaneStore extends Page {
  private readonly viewModel = new OrvaneStoreViewModel();

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.onEnter();
  }

  private renderProduct = ({ item }: { item: PointProduct }) => {
    const { canRedeem, onRedeemClicked } = this.viewModel;
    return (
      <View style={styles.row}>
        <View style={styles.product}>
          <Text numberOfLines={2} style={type.title}>
            {item.title}
          </Text>
          <Gems amount={item.verozuz} />
        </View>
        <PrimaryButton
          text={I18n.t('orvane_store_btn_redeem')}
          disabled={!canRedeem(item)}
          onClick={() => onRedeemClicked(item)}
          style={styles.button}
        />
      </View>
    );
  };

  render() {
    const { products, verozuzs, veroZuzsString, balanceString, isBalanceNotEnough, loading } = this.viewModel;
    const { itemPicked, keyExtractor, onPurchase, onPurchaseCancel } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('orvane_store_title')} onBackClick={this.goBack} />
        <View style={styles.header}>
          <View style={styles.figure}>
            <Text style={styles.label}>{I18n.t('orvane_store_my_gem')}</Text>
            <Gems amount={veroZuzsString} />
          </View>
          <View style={styles.figure}>
            <Text style={styles.label}>{I18n.t('orvane_store_my_orvane_point')}</Text>
            <Text style={[type.title, isBalanceNotEnough && styles.empty]}>{balanceString}</Text>
          </View>
        </View>
        <FlatList
          data={products}
          extraData={verozuzs}
          renderItem={this.renderProduct}
          keyExtractor={keyExtractor}
          ListFooterComponent={loading ? <BusyIndicator color={color.text} style={styles.busy} /> : null}
        />
        {itemPicked && (
          <Portal name="redeem-points">
            <OrvaneRedeemConfirmModal
              enable
              item={itemPicked}
              onClose={onPurchaseCancel}
              onCancel={onPurchaseCancel}
              onPurchase={onPurchase}
            />
          </Portal>
        )}
      </View>
    );
  }
}

const Gems = ({ amount }: { amount: string }) => (
  <View style={styles.gems}>
    <Image source={gem} contentFit="contain" accessible={false} style={styles.gem} />
    <Text numberOfLines={1} style={styles.amount}>
      {amount}
    </Text>
  </View>
);

interface ConfirmProps {
  item: PointProduct;
  onCancel: () => void;
  onPurchase: () => void;
}

const OrvaneRedeemConfirmModal = withBackHandler(
  withModalCard(function OrvaneRedeemConfirm({ item, onCancel, onPurchase }: ConfirmProps) {
    return (
      <View style={styles.card}>
        <Text role="heading" style={styles.title}>
          {I18n.t('orvane_store_redeem_check_title')}
        </Text>
        <View style={styles.box}>
          <Text style={type.title}>{item.title}</Text>
          <Text style={type.body}>
            {format(I18n.t('orvane_store_redeem_plan_orvane_point'), withSeparators(item.point))}
          </Text>
          <Gems amount={withSeparators(item.verozuz)} />
        </View>
        <ModalFooter
          theme={Theme.Dark}
          left={I18n.t('btn_cancel')}
          onLeft={onCancel}
          right={I18n.t('sticker_store_purchase')}
          onRight={onPurchase}
        />
      </View>
    );
  }),
);

const gem = require('../../assets/economy/verozuz.png');

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  header: { gap: space.s, padding: space.l, backgroundColor: color.bar },
  figure: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  label: { ...type.body, color: color.textSecondary },
  empty: { color: 'rgb(255, 0, 31)' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    padding: space.l,
    borderBottomWidth: 1,
    borderBottomColor: color.divider,
  },
  product: { flex: 1, gap: space.xs },
  button: { flexGrow: 0, height: 36, minWidth: 96 },
  gems: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  gem: { width: 18, height: 18 },
  amount: { ...type.body, flexShrink: 1 },
  busy: { height: 95 },
  card: { paddingTop: 20 },
  title: { ...type.section, textAlign: 'center' },
  box: { gap: space.xs, margin: 20, padding: space.m, borderRadius: radius.box, backgroundColor: color.raised },
});

import Down from '@phosphor-icons/core/assets/regular/caret-down.svg';
import { Image } from 'expo-image';
import { observer } from 'mobx-react';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { Touchable } from '../../ui/buttons/Touchable';
import { PagedListView } from '../../ui/list/PagedListView';
import { RowBox } from '../../ui/list/RowBox';
import { RowSkeleton } from '../../ui/list/Skeleton';
import { Picture } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import type { TrayHandle } from '../../ui/tray/BottomTray';
import { SelectTray } from '../../ui/tray/SelectTray';
import { FundDetailViewModel, type TransactionRow } from './FundDetailViewModel';

type FundDetailParams = { teamId: string | number };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.FundDetail]: FundDetailParams;
  }
}

@observer
export class FundDetail extends Page<FundDetailParams> {
  private readonly viewModel = new FundDetailViewModel(this.params.teamId);
  private readonly tray = React.createRef<TrayHandle>();

  analyze() {
    return 'fundDetails';
  }

  private openTray = () => {
    this.tray.current?.open();
    ScreenTracker.send('time');
  };

  private closeTray = () => this.tray.current?.close();

  render() {
    const { viewModel } = this;
    return (
      <View style={styles.page}>
        <NavBar onBackClick={this.goBack}>
          <Touchable aria-haspopup="dialog" onPress={this.openTray} style={styles.period}>
            <Text numberOfLines={1} style={styles.periodName}>
              {viewModel.periodName}
            </Text>
            <Picture source={Down} width={14} tint={color.accent} />
          </Touchable>
        </NavBar>
        <View style={styles.balance}>
          <Image source={gem} accessibilityLabel={I18n.t('a11y_star_gems')} style={styles.gem} />
          <Text style={type.name}>{viewModel.balance}</Text>
        </View>
        <PagedListView list={viewModel.transactions} renderItem={renderTransaction} skeleton={TransactionSkeleton} />
        <SelectTray
          ref={this.tray}
          title={I18n.t('social_side_info_feature_club_time')}
          list={viewModel.periodOptions}
          onBack={this.closeTray}
          onItemClick={({ ID }) => {
            this.closeTray();
            viewModel.updatePeriod(String(ID));
          }}
        />
      </View>
    );
  }
}

const renderTransaction = ({ item }: { item: TransactionRow }) => (
  <RowBox>
    <View style={styles.row}>
      {item.icon ? <Picture source={item.icon} width={32} tint={color.link} /> : <View style={styles.noIcon} />}
      <View style={styles.text}>
        <Text numberOfLines={1} style={styles.source}>
          {item.source}
        </Text>
        <Text style={styles.secondary}>{`${item.date}・${item.type}`}</Text>
      </View>
      <Text style={[type.score, Number(item.amount) > 0 && styles.income]}>{item.amount}</Text>
    </View>
  </RowBox>
);

const TransactionSkeleton = () => <RowSkeleton height={68} picture={32} />;

const gem = require('../../assets/economy/verozuz.png');

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  period: { flexDirection: 'row', alignItems: 'center', gap: 6, height: '100%', paddingHorizontal: space.m },
  periodName: { ...type.body, fontWeight: '600', color: color.accent },
  balance: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.m, padding: space.xl },
  gem: { width: 40, height: 40 },
  row: { minHeight: 68, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  noIcon: { width: 32 },
  text: { flex: 1, gap: 2 },
  source: { ...type.title, fontWeight: '700' },
  secondary: { ...type.small, color: color.textSecondary },
  income: { color: 'rgb(34, 243, 200)' },
});

import { StyleSheet, View } from 'react-native';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { color } from '../../ui/theme';
import { WallListView } from '../../wall/WallListView';
import { PlayerPostViewModel } from './PlayerPostViewModel';

export interface PlayerPostParams {
  memberId: number | string;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.PlayerPost]: PlayerPostParams;
  }
}

/** The posts of one member. */
export class PlayerPost extends Page<PlayerPostParams> {
  private readonly viewModel = new PlayerPostViewModel(this.params.memberId);

  constructor(props: ScreenComponentProps) {
    super(props);
    this.setEventBusListeners(this.viewModel.eventBusListeners);
  }

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.checkUpdate();
  }

  analyze() {
    return 'posts';
  }

  render() {
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('btn_wall_post')} onBackClick={this.goBack} />
        <WallListView wall={this.viewModel} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });

import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { NavBar } from '../../ui/bars/NavBar';
import { color } from '../../ui/theme';
import { WallListView } from '../WallListView';
import { HashtagWallViewModel } from './HashtagWallViewModel';

type HashtagWallParams = { hashtag: string };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.HashtagWall]: HashtagWallParams;
  }
}

/** The posts with one hashtag, newest first or by their comments. */
@observer
export class HashtagWall extends Page<HashtagWallParams> {
  private readonly viewModel = new HashtagWallViewModel(this.params.hashtag);

  constructor(props: ScreenComponentProps) {
    super(props);
    this.setEventBusListeners(this.viewModel.eventBusListeners);
  }

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.checkUpdate();
  }

  render() {
    const { title, onSortPress } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={title} onBackClick={this.goBack} action={NavBar.ACTION.Sort} onActionClick={onSortPress} />
        <WallListView wall={this.viewModel} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });

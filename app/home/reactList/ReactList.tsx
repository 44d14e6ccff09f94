import * as React from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { color } from '../../ui/theme';
import { type ReactListParams, ReactListViewModel } from './ReactListViewModel';
import { ReactTray } from './ReactTray';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ReactList]: ReactListParams;
  }
}

/** Slides up over the page with the post or comment, which stays in sight. */
export class ReactList extends Page<ReactListParams> {
  private readonly viewModel = new ReactListViewModel(this.params);
  private readonly tray = React.createRef<{ snapToIndex(index: number): void }>();

  onScreenEnter() {
    super.onScreenEnter();
    void this.viewModel.onEnter();
    this.tray.current?.snapToIndex(0);
  }

  render() {
    return (
      <View style={styles.page}>
        <Pressable accessible={false} tabIndex={-1} onPress={this.goBack} style={styles.mask} />
        <ReactTray ref={this.tray} viewModel={this.viewModel} onBack={this.goBack} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  mask: { ...StyleSheet.absoluteFill, backgroundColor: color.cardMask },
});

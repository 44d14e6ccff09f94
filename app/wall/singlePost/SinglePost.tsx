import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { AppEvent } from '../../core/events/AppEvent';
import { Event } from '../../core/events/Event';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { BusyIndicator } from '../../ui/bars/BusyIndicator';
import { NavBar } from '../../ui/bars/NavBar';
import { color } from '../../ui/theme';
import { isPostGone } from '../post/gonePost';
import { WallCardFactory } from '../WallCardFactory';
import { SinglePostViewModel } from './SinglePostViewModel';

/** `openToComment` opens the post's comments over it, at that one. */
type SinglePostParams = { postId: number | string; openToComment?: number | string };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.SinglePost]: SinglePostParams;
  }
}

/** One post, as notifications open it. */
@observer
export class SinglePost extends Page<SinglePostParams> {
  private readonly viewModel = new SinglePostViewModel(this.params.postId, this.params.openToComment);

  constructor(props: ScreenComponentProps) {
    super(props);
    this.setEventBusListeners([
      { category: Event.Wall, listener: this.onPostGone },
      { category: Event.Block, listener: this.onPostGone },
    ]);
  }

  analyze() {
    return null;
  }

  onScreenEnter() {
    super.onScreenEnter();
    this.enter();
  }

  private async enter() {
    const isShown = await this.viewModel.onEnter();
    if (!isShown && this.isOpen) this.goBack();
  }

  /** The member has deleted or hidden the post here, so that nothing is left to be seen. */
  private onPostGone = (event: AppEvent) => {
    if (this.isScreenActive && isPostGone(event, this.viewModel.postId)) this.goBack();
  };

  render() {
    const { post, loading } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('btn_wall_post')} onBackClick={this.goBack} />
        <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
          {!post && loading && <BusyIndicator style={styles.busy} />}
          {post && <View key={post._createdId}>{WallCardFactory.createInstance(post, CARD)}</View>}
        </ScrollView>
      </View>
    );
  }
}

const CARD = { cardStyle: { paddingBottom: 0 }, useHeader: true, useComment: true };

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page }, busy: { height: 60 } });

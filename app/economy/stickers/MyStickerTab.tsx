import { observer } from 'mobx-react';
import * as React from 'react';
import { TabPage } from '../../core/navigation/TabPage';
import type { ScrollScreenProps } from '../../ui/bars/withScrollHide';
import { MyStickerItem } from './MyStickerItem';
import { MyStickerViewModel } from './MyStickerViewModel';
import { type PackListHandle, StickerPackListView } from './StickerPackListView';
import type { StickerPackViewModel } from './StickerPackViewModel';

/** What the member owns. */
@observer
export class MyStickerTab extends TabPage<object, ScrollScreenProps> {
  private readonly viewModel = new MyStickerViewModel();
  private readonly view = React.createRef<PackListHandle>();

  analyze() {
    return 'myStickers';
  }

  onScreenEnter() {
    // `PagedListView` loads the list the first time.
    if (!this._firstEnter) this.viewModel.list.renew();
    super.onScreenEnter();
    if (this.isTappedAgain) this.view.current?.scrollToOffset(0, true);
  }

  private renderItem = ({ item }: { item: StickerPackViewModel }) => (
    <MyStickerItem item={item} onClick={this.viewModel.onStickerClicked} />
  );

  render() {
    return (
      <StickerPackListView
        {...this.screenProps}
        ref={this.view}
        list={this.viewModel.list}
        renderItem={this.renderItem}
      />
    );
  }
}

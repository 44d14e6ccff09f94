import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { TabPage } from '../../core/navigation/TabPage';
import { I18n } from '../../core/texts/I18n';
import { Avatar, ClubAvatar } from '../../ui/avatar/Avatar';
import { NAV_BAR_HEIGHT } from '../../ui/bars/TopTabHeader';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import type { NavBarListView } from '../../ui/list/NavBarListView';
import { PagedListView } from '../../ui/list/PagedListView';
import { RowBox } from '../../ui/list/RowBox';
import { RowSkeleton } from '../../ui/list/Skeleton';
import { OfficialMark } from '../../ui/OfficialMark';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import type { BlockedItem, BlockListViewModel, UnblockableKind } from './BlockListViewModel';

interface BlockListTabParams {
  kind: UnblockableKind;
  /** The tab's word in the paths that analytics gets. */
  segment: string;
}

/** The blocked ones of one kind. */
export class BlockListTab extends TabPage<BlockListTabParams, { viewModel: BlockListViewModel }> {
  private readonly view = React.createRef<NavBarListView<BlockedItem>>();

  analyze() {
    return this.params.segment;
  }

  onScreenEnter() {
    super.onScreenEnter();
    if (this.isTappedAgain) this.view.current?.scrollToOffset(0, true);
  }

  private renderItem = ({ item }: { item: BlockedItem }) => (
    <BlockedRow
      item={item}
      kind={this.params.kind}
      onUnlock={() => this.screenProps.viewModel.onUnlockClick(this.params.kind, item)}
    />
  );

  render() {
    return (
      <View style={styles.page}>
        <PagedListView
          ref={this.view}
          list={this.screenProps.viewModel.lists[this.params.kind]}
          renderItem={this.renderItem}
          skeleton={BlockedSkeleton}
          progressViewOffset={NAV_BAR_HEIGHT}
          listProps={{ contentContainerStyle: styles.content }}
        />
      </View>
    );
  }
}

interface BlockedRowProps {
  item: BlockedItem;
  kind: UnblockableKind;
  onUnlock: () => void;
}

function BlockedRow({ item: { name, avatar, isOfficial }, kind, onUnlock }: BlockedRowProps) {
  const source = { uri: avatar };
  const unlock = I18n.t('me_menu_block_list_unlock');
  return (
    <RowBox>
      <View style={styles.row}>
        {kind === 'club' ? (
          <ClubAvatar gradient source={source} style={styles.avatar} />
        ) : (
          <Avatar gradient isTeam={kind === 'team'} source={source} style={styles.avatar} />
        )}
        <View style={styles.title}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {isOfficial && <OfficialMark />}
        </View>
        <PrimaryButton
          text={unlock}
          accessibilityLabel={`${unlock} ${name}`}
          onClick={onUnlock}
          style={styles.button}
        />
      </View>
    </RowBox>
  );
}

const BlockedSkeleton = () => <RowSkeleton height={ROW_HEIGHT} picture={40} gap={space.l} lines={1} />;

const ROW_HEIGHT = 70;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  content: { paddingTop: NAV_BAR_HEIGHT },
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: space.l, paddingHorizontal: space.l },
  avatar: { width: 40, height: 40 },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.xs },
  name: { ...type.title, flexShrink: 1, fontWeight: '700' },
  button: { flexGrow: 0, minWidth: 111 },
});

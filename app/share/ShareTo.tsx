import Forward from '@phosphor-icons/core/assets/regular/caret-right.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { ScreenTracker } from '../core/analytics/ScreenTracker';
import { AppManager } from '../core/app/AppManager';
import { WALL_TYPE } from '../core/constants/socialConstants';
import { Page } from '../core/navigation/Page';
import { SHARE_STACK } from '../core/navigation/routeKeys';
import { I18n } from '../core/texts/I18n';
import { Avatar, ClubAvatar } from '../ui/avatar/Avatar';
import { NavBar } from '../ui/bars/NavBar';
import { PrimaryButton } from '../ui/buttons/PrimaryButton';
import { Touchable } from '../ui/buttons/Touchable';
import { PagedListView } from '../ui/list/PagedListView';
import { RowSkeleton } from '../ui/list/Skeleton';
import { Portal } from '../ui/popup/Portal';
import { Text } from '../ui/Text';
import { color, hairline, space, type } from '../ui/theme';
import { SelectTopicModal } from './SelectTopicModal';
import { SharePostModal } from './SharePostModal';
import { ShareToViewModel, type SharingTarget } from './ShareToViewModel';

export interface ShareScreenProps {
  /** What was shared. */
  shareContent: string | null;
}

/** The walls to which the member can post what was shared. */
@observer
export class ShareTo extends Page<object, ShareScreenProps> {
  private readonly viewModel = new ShareToViewModel();

  onBackPressed = () => {
    this.viewModel._onCancel();
    return true;
  };

  protected reportEnter() {
    ScreenTracker.send(SHARE_STACK.ShareTo, { root: '' });
  }

  private renderTarget = ({ item }: { item: SharingTarget }) => (
    <TargetRow target={item} onPress={() => this.viewModel._onItemClicked(item)} />
  );

  render() {
    const { viewModel } = this;
    const { newPostViewModel, SelectTopicScreenViewModel } = viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('wall_share_outer_content_title')} titleStyle={type.score} />
        <PagedListView
          list={viewModel.list}
          renderItem={this.renderTarget}
          skeleton={TargetSkeleton}
          emptyText={I18n.t('no_data_wall_no_connections_for_post')}
          listProps={LIST_PROPS}
        />
        <View style={styles.footer}>
          <PrimaryButton text={I18n.t('btn_cancel')} onClick={viewModel._onCancel} style={styles.cancel} />
        </View>
        <Portal name="share-to-modal">
          {newPostViewModel && (
            <SharePostModal
              enable
              viewModel={newPostViewModel}
              content={this.screenProps.shareContent}
              onClose={viewModel._onNewPostClose}
              onMaskClick={viewModel._onNewPostClose}
              onCreate={viewModel._onCreatePost}
              onSelectTopicClick={viewModel.onSelectTopicClick}
            />
          )}
          {SelectTopicScreenViewModel && (
            <SelectTopicModal enable viewModel={SelectTopicScreenViewModel} onClose={viewModel._onSelectTopicClose} />
          )}
        </Portal>
      </View>
    );
  }
}

function TargetRow({ target: { entry, wallType }, onPress }: { target: SharingTarget; onPress: () => void }) {
  const { logo, name } = entry;
  const isTeam = wallType === WALL_TYPE.Team;
  const source = logo && { uri: AppManager.getAbsoluteURL(logo) };
  const label = wallType === WALL_TYPE.ClubHome ? 'home' : 'forum';
  return (
    <Touchable onPress={onPress} style={styles.row}>
      {isTeam ? (
        <Avatar gradient isTeam source={source} style={styles.logo} />
      ) : (
        <ClubAvatar gradient source={source} style={styles.logo} />
      )}
      <Text numberOfLines={1} style={styles.name}>
        {isTeam ? name : `[${I18n.t(`wall_share_outer_content_${label}`)}]${name}`}
      </Text>
      <Forward width={20} height={20} fill={color.textSecondary} />
    </Touchable>
  );
}

const ROW_HEIGHT = 44;
const TargetSkeleton = () => <RowSkeleton height={ROW_HEIGHT} picture={30} lines={1} />;

/** What was shared waits: the list is read once. */
const LIST_PROPS = { bounces: false, refreshControl: undefined };

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    borderBottomWidth: hairline,
    borderBottomColor: color.rowLine,
    backgroundColor: color.bar,
  },
  logo: { width: 30, height: 30 },
  name: { ...type.body, fontWeight: '700', flex: 1 },
  footer: { flexDirection: 'row', paddingHorizontal: space.l, paddingVertical: space.m, backgroundColor: color.bar },
  cancel: { height: 50 },
});

import { action, observable } from 'mobx';
import { observer } from 'mobx-react';
import * as React from 'react';
import { Dimensions, Platform, StyleSheet, View } from 'react-native';
import type { AppEvent } from '../../core/events/AppEvent';
import { Event } from '../../core/events/Event';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { LIST_FOOTER_HEIGHT, NavBarListView } from '../../ui/list/NavBarListView';
import { PagedListView } from '../../ui/list/PagedListView';
import { Bone, type SkeletonRow } from '../../ui/list/Skeleton';
import { Portal } from '../../ui/popup/Portal';
import { Gradient } from '../../ui/surface/Gradient';
import { color, space } from '../../ui/theme';
import { OptionSelectTray, type OptionSelectTrayHandle } from '../../ui/tray/OptionSelectTray';
import { durationFormating, type TournamentVideo } from '../TournamentVideo';
import { Type } from '../tournamentFacts';
import { VideoRow } from '../VideoRow';
import { type TournamentMemberItem, TournamentTeamItem } from './ParticipantItem';
import { TournamentContactsModal } from './TournamentContactsModal';
import { TournamentHomeHead } from './TournamentHomeHead';
import { Tab, TournamentHomeViewModel } from './TournamentHomeViewModel';
import { TournamentMemberRow, TournamentMemberSkeleton } from './TournamentMemberRow';
import { TournamentTeamCard, TournamentTeamSkeleton } from './TournamentTeamCard';

type TournamentHomeParams = { serial: string | number };

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.TournamentHome]: TournamentHomeParams;
  }
}

/** Brings the search field near the top, with the game and the club still in sight. */
const SEARCH_OFFSET = 265;

@observer
export class TournamentHome extends Page<TournamentHomeParams> {
  @observable accessor isSearchFocus = false;
  private readonly tray = React.createRef<OptionSelectTrayHandle>();
  private readonly list = React.createRef<NavBarListView<TournamentTeamItem | TournamentMemberItem>>();
  private readonly viewModel = new TournamentHomeViewModel(this.params, {
    bracketRef: this.tray,
    leave: this.closeAfterwards,
  });

  constructor(props: ScreenComponentProps) {
    super(props, { observeAppStateChanges: true });
    this.addEventBusListener({ category: Event.Tournament, listener: this.onTournamentEvent });
  }

  onTournamentEvent = (event: AppEvent) => {
    if (event instanceof Event.Tournament.Joined) this.viewModel.setJoined(event.payload.serial);
  };

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.onEnter();
  }

  onForeground() {
    super.onForeground();
    this.viewModel.onEnter(true);
  }

  /** The view model reports the page together with its tab. */
  protected reportEnter() {}

  analyze() {
    return `tournament_${this.viewModel.tournament?.name}`;
  }

  onBackPressed = () => {
    this.viewModel.closeEditGameTray();
    this.goBack();
    return true;
  };

  @action private onSearchFocus = () => {
    this.isSearchFocus = true;
    requestAnimationFrame(() => this.list.current?.scrollToOffset(SEARCH_OFFSET, true));
  };

  @action private onSearchBlur = () => {
    this.isSearchFocus = false;
  };

  render() {
    const { viewModel } = this;
    return (
      <View style={styles.page}>
        <NavBar onBackClick={this.goBack} />
        {this.renderList()}
        {viewModel.selected === Tab.Overview && <FloatButton viewModel={viewModel} />}
        {this.isScreenActive && (
          <Portal name="tournament-home-modals">
            <Overlays viewModel={viewModel} tray={this.tray} />
          </Portal>
        )}
      </View>
    );
  }

  /** Another list for each tab, so that each begins at its top. */
  private renderList() {
    const { selected, participants, medias, tournament, keyword } = this.viewModel;
    const head = (
      <TournamentHomeHead
        viewModel={this.viewModel}
        onSearchFocus={this.onSearchFocus}
        onSearchBlur={this.onSearchBlur}
      />
    );
    const listProps = {
      ListHeaderComponent: head,
      bounces: false,
      refreshControl: undefined,
    } as const;
    if (selected === Tab.Participants) {
      // While the rows change with each letter, the list stays long enough for the search field to keep its place.
      const isSearching = this.isSearchFocus || keyword !== '';
      const minHeight = isSearching ? Dimensions.get('window').height + SEARCH_OFFSET : undefined;
      const paddingBottom = this.isSearchFocus && Platform.OS === 'ios' ? KEYBOARD_FOOT - LIST_FOOTER_HEIGHT : 0;
      return (
        <PagedListView
          key={selected}
          ref={this.list}
          list={participants}
          renderItem={renderParticipant}
          skeleton={tournament?.type === Type.Individual ? TournamentMemberSkeleton : TournamentTeamSkeleton}
          listProps={{ ...listProps, contentContainerStyle: { minHeight, paddingBottom } }}
        />
      );
    }
    if (selected === Tab.Medias) {
      return (
        <PagedListView
          key={selected}
          list={medias}
          renderItem={this.renderVideo}
          skeleton={VideoSkeleton}
          listProps={listProps}
        />
      );
    }
    const foot = selected === Tab.Overview && this.viewModel.floatButton ? BUTTON_FOOT : 0;
    return (
      <NavBarListView
        key={selected}
        renderItem={null}
        listProps={{
          ...listProps,
          // The first touch on the site's page gives it the focus: Android would throw the list to where the page begins.
          scrollsChildToFocus: false,
          contentContainerStyle: { paddingBottom: foot },
        }}
      />
    );
  }

  private renderVideo = ({ item, index }: { item: TournamentVideo; index: number }) => (
    <VideoRow
      video={item}
      index={index}
      durationText={durationFormating(item.duration)}
      onClick={() => this.viewModel.onVideoClicked(item)}
    />
  );
}

const renderParticipant = ({ item }: { item: TournamentTeamItem | TournamentMemberItem }) =>
  item instanceof TournamentTeamItem ? (
    <TournamentTeamCard
      avatar={item.avatar}
      name={item.name}
      memberAvatars={item.memberAvatars}
      onClick={item.onClick}
    />
  ) : (
    <TournamentMemberRow avatar={item.avatar} name={item.name} onClick={item.onClick} />
  );

const VideoSkeleton: SkeletonRow = ({ index }) =>
  index < 3 && (
    <View style={styles.videoSkeleton}>
      <Bone width="100%" height={210} />
    </View>
  );

const FloatButton = observer(function FloatButton({ viewModel }: { viewModel: TournamentHomeViewModel }) {
  const { floatButton } = viewModel;
  if (!floatButton) return null;
  const { text, isBorder, onClick } = floatButton;
  return (
    <View style={styles.float}>
      <Gradient colors={[NOTHING, color.page, color.page]} way="down" style={StyleSheet.absoluteFill} />
      {isBorder ? (
        <OutlineButton text={text} onClick={onClick} style={[styles.button, styles.outlined]} />
      ) : (
        <PrimaryButton text={text} onClick={onClick} disabled={!onClick} style={styles.button} />
      )}
    </View>
  );
});

type OverlaysProps = { viewModel: TournamentHomeViewModel; tray: React.Ref<OptionSelectTrayHandle> };

/** Drawn above the whole app. */
const Overlays = observer(function Overlays({ viewModel, tray }: OverlaysProps) {
  const { bracketOptions, showContactModal, contacts } = viewModel;
  return (
    <>
      <OptionSelectTray
        ref={tray}
        title={I18n.t('tournament_info_dropdown_target_brackets')}
        list={bracketOptions}
        onItemClick={viewModel.onBracketSelect}
        onBack={viewModel.closeEditGameTray}
      />
      <TournamentContactsModal enable={showContactModal} contacts={contacts} onClose={viewModel.onContactClose} />
    </>
  );
});

/** Room under the last row: for the button, and for the keyboard of an iPhone. */
const BUTTON_FOOT = 108;
const KEYBOARD_FOOT = 350;

/** The page's colour, fully transparent. */
const NOTHING = 'rgba(0, 0, 7, 0)';

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  videoSkeleton: { marginBottom: space.l },
  float: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 124,
    justifyContent: 'flex-end',
    paddingHorizontal: space.l,
    paddingBottom: 32,
    pointerEvents: 'box-none',
  },
  button: { height: 44, flexGrow: 0 },
  outlined: { backgroundColor: color.bar },
});

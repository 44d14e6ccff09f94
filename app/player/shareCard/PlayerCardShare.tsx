import { Image } from 'expo-image';
import { action, observable } from 'mobx';
import { observer } from 'mobx-react';
import * as React from 'react';
import { ActivityIndicator, type HostInstance, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { delay } from '../../core/utils/async';
import { captureView } from '../../platform/capture';
import { CardBorderFrame } from '../../ui/avatar/CardBorderFrame';
import { NavBar } from '../../ui/bars/NavBar';
import { ListNotice } from '../../ui/list/ListNotice';
import { color } from '../../ui/theme';
import type { ContentTrayHandle } from '../../ui/tray/ContentTray';
import { AccomplishmentSection, ConnectionsSection, InterestedGamesSection } from '../CardSections';
import { PlayerCardShareBanner } from './PlayerCardShareBanner';
import { PlayerCardShareViewModel } from './PlayerCardShareViewModel';
import { FRAME_TRAY_HEIGHT, ShareFrameTray } from './ShareFrameTray';
import { ShareOptionSheet } from './ShareOptionSheet';

export interface PlayerCardShareParams {
  username: string;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.PlayerCardShare]: PlayerCardShareParams;
  }
}

const failed = require('../../assets/list/failed.png');

/** Only as much as fits into the picture side by side. */
const SHOWN = 4;
const GAP = 10;
const LARGEST = 68;
/** What the frame and the sides of the card take of the window's width. */
const AROUND = 89;

/** Until pictures that have loaded are drawn too. */
const DRAWING_MS = 300;

/** Makes the member's own card into a picture, and hands it to the other apps. */
@observer
export class PlayerCardShare extends Page<PlayerCardShareParams> {
  private readonly viewModel = new PlayerCardShareViewModel(this.params.username);
  private readonly sheet = React.createRef<ContentTrayHandle>();
  private readonly card = React.createRef<View>();
  private readonly box = React.createRef<View>();
  /** The picture of the card while it is put into its box. */
  @observable private accessor uri = '';
  private onBoxReady: ((failure?: unknown) => void) | null = null;

  componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  analyze() {
    return null;
  }

  private load = async () => {
    const canChoose = await this.viewModel._queryAll();
    if (canChoose && this.isOpen) this.sheet.current?.open();
  };

  private onFormChosen = () => {
    this.sheet.current?.close();
    this.viewModel.onSelect();
  };

  private onShare = () =>
    this.viewModel.share(async () => {
      await delay(DRAWING_MS); // The frame may have been chosen a moment ago.
      return this.viewModel.type === 'compact' ? this.igCapture() : captureView(hostOf(this.card), 'jpg');
    });

  /** Two steps: the card, then the card in a box of four to five, as Instagram shows pictures whole. */
  private async igCapture(): Promise<string> {
    const picture = await captureView(hostOf(this.card), 'png');
    try {
      await new Promise<void>((resolve, reject) => {
        this.onBoxReady = (failure) => (failure ? reject(failure) : resolve());
        this.setUri(picture);
      });
      await delay(DRAWING_MS);
      return await captureView(hostOf(this.box), 'jpg');
    } finally {
      this.setUri('');
    }
  }

  private igCaptureStepTwo = () => this.onBoxReady?.();

  @action private setUri(uri: string) {
    this.uri = uri;
  }

  render() {
    const { viewModel, uri } = this;
    const { type, forms, typeSelect, isLoading, hasFailed } = viewModel;
    return (
      <View style={styles.page}>
        <NavBar onBackClick={this.goBack} />
        <View style={styles.fill}>
          {hasFailed && (
            <ListNotice
              picture={failed}
              text={I18n.t('list_failed')}
              buttonText={I18n.t('oobe_no_network_found_retry')}
              onClick={this.load}
            />
          )}
          {type && (
            <>
              <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.scroll}>
                {uri !== '' && (
                  <View ref={this.box} collapsable={false} style={styles.box}>
                    <Image
                      source={uri}
                      contentFit="contain"
                      onLoad={this.igCaptureStepTwo}
                      onError={({ error }) => this.onBoxReady?.(error || 'unreadable picture')}
                      style={styles.fill}
                    />
                  </View>
                )}
                <View ref={this.card} collapsable={false} style={styles.card}>
                  <PicturedCard viewModel={viewModel} />
                </View>
              </ScrollView>
              <ShareFrameTray viewModel={viewModel} onBtnClick={this.onShare} />
            </>
          )}
          {isLoading && (
            <View style={styles.mask}>
              <ActivityIndicator size="large" color={color.text} />
            </View>
          )}
        </View>
        <ShareOptionSheet
          ref={this.sheet}
          title={I18n.t('me_player_card_share_title')}
          btnTitle={I18n.t('me_player_card_share_preview')}
          list={forms}
          select={typeSelect}
          onItemClick={viewModel.onTypeSelect}
          onBtnClick={this.onFormChosen}
          onBack={this.goBack}
        />
      </View>
    );
  }
}

function hostOf(view: React.RefObject<View | null>): HostInstance {
  if (!view.current) throw new Error('the card is not drawn');
  return view.current as unknown as HostInstance;
}

const PicturedCard = observer(function PicturedCard({ viewModel }: { viewModel: PlayerCardShareViewModel }) {
  const { type, frame, height, banner, noData, interestedGames, connections, accomplishments } = viewModel;
  const { width } = useWindowDimensions();
  // On a small phone the four are smaller: a picture can't be pushed.
  const pictureWidth = Math.min(LARGEST, Math.floor((width - AROUND - (SHOWN - 1) * GAP) / SHOWN));
  const pictured = connections
    .slice(0, SHOWN)
    .map(({ key, type: kind, name, logo }) => ({ key, type: kind, name, logo }));
  return (
    <CardBorderFrame borderSet={frame} childrenStyle={styles.content}>
      <View style={{ minHeight: height }}>
        <PlayerCardShareBanner profile={banner} noData={noData} />
        {interestedGames.length > 0 && (
          <InterestedGamesSection
            disableMore
            pictureWidth={pictureWidth}
            interestedGames={interestedGames.slice(0, SHOWN)}
          />
        )}
        {type === 'connections' && pictured.length > 0 && (
          <ConnectionsSection disableMore pictureWidth={pictureWidth} connections={pictured} />
        )}
        {type === 'accomplishments' && accomplishments.length > 0 && (
          <AccomplishmentSection accomplishments={accomplishments.slice(0, 1)} />
        )}
      </View>
    </CardBorderFrame>
  );
});

const SIDE = 10.5;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  fill: { flex: 1 },
  scroll: { paddingTop: 10, paddingBottom: FRAME_TRAY_HEIGHT + 10 },
  card: { marginHorizontal: SIDE, backgroundColor: color.page },
  content: { backgroundColor: color.bar },
  box: { position: 'absolute', top: 10, left: SIDE, right: SIDE, aspectRatio: 0.8, backgroundColor: 'black' },
  mask: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.mask,
  },
});

import { action } from 'mobx';
import { observer } from 'mobx-react';
import { useCallback, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Carousel, type CarouselRef } from 'react-native-reanimated-carousel';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { DrawingGuard } from '../../core/errors/DrawingGuard';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { leaveVerticalSwipes, SNAP, useBrowserTurning } from '../../ui/carousel/useTurning';
import { color } from '../../ui/theme';
import { InterestedGameSlide } from './InterestedGameSlide';
import { type InterestedGamesParams, InterestedGamesViewModel } from './InterestedGamesViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.InterestedGames]: InterestedGamesParams;
  }
}

/** The statistics of a member's games, side by side. */
@observer
export class InterestedGames extends Page<InterestedGamesParams> {
  private readonly viewModel = new InterestedGamesViewModel(this.params);

  protected reportEnter() {
    ScreenTracker.send(this.viewModel.firstName);
  }

  analyze() {
    return 'interestedGames';
  }

  @action private setIndex = (index: number) => {
    this.viewModel.currentIndex = index;
    ScreenTracker.send(this.viewModel.getGameNameByIndex(index));
  };

  render() {
    const { cards, selectGameCard } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('me_player_card_interested_games')} onBackClick={this.goBack} />
        {cards.length > 0 && <Slides viewModel={this.viewModel} first={selectGameCard} onSnap={this.setIndex} />}
      </View>
    );
  }
}

/** Of the cards beside the one in the middle. */
const INACTIVE_SCALE = 0.9;

interface SlidesProps {
  viewModel: InterestedGamesViewModel;
  first: number;
  onSnap: (index: number) => void;
}

const Slides = observer(function Slides({ viewModel, first, onSnap }: SlidesProps) {
  const { cards, currentIndex } = viewModel;
  const { width } = useWindowDimensions();
  const slide = Math.round(width * 0.8);
  const margin = (width - slide) / 2;
  const pull = Math.round((0.2 * width - 32) / 2) * INACTIVE_SCALE;
  const control = useRef<CarouselRef>(null);
  const turning = useBrowserTurning(control, cards.length > 1, I18n.t('me_player_card_interested_games'));
  const itemAnimation = useCallback(
    (progress: number): ViewStyle => {
      'worklet';
      const away = Math.min(Math.abs(progress), 1);
      const inwards = -Math.sign(progress) * away * pull;
      return {
        transform: [{ translateX: margin + progress * slide + inwards }, { scale: 1 - (1 - INACTIVE_SCALE) * away }],
      };
    },
    [margin, pull, slide],
  );
  return (
    <View {...turning} style={styles.slides}>
      <Carousel
        ref={control}
        data={cards as (typeof cards)[number][]}
        renderItem={({ item }) => (
          <DrawingGuard subject={item}>
            <InterestedGameSlide card={item} currentIndex={currentIndex} width={slide} />
          </DrawingGuard>
        )}
        defaultIndex={first}
        loop
        itemSize={slide}
        itemAnimation={itemAnimation}
        animation={SNAP}
        onConfigurePanGesture={leaveVerticalSwipes}
        onSnapToItem={onSnap}
        style={styles.carousel}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  slides: { flex: 1, marginTop: 10, marginBottom: 32, overflow: 'hidden' },
  carousel: { flex: 1, width: '100%' },
});

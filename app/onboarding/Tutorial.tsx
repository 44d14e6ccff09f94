import { Image } from 'expo-image';
import { action, observable } from 'mobx';
import { observer } from 'mobx-react';
import * as React from 'react';
import { Animated, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ScreenTracker } from '../core/analytics/ScreenTracker';
import { BaseScreen } from '../core/navigation/BaseScreen';
import { NavigationManager } from '../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../core/navigation/routeKeys';
import { GlobalStore } from '../core/stores/GlobalStore';
import { I18n } from '../core/texts/I18n';
import { Touchable } from '../ui/buttons/Touchable';
import { type CarouselControl, CarouselView } from '../ui/carousel/CarouselView';
import { useNativeDriver } from '../ui/motion';
import { Text } from '../ui/Text';
import { color, space, type } from '../ui/theme';

interface Page {
  icon: number;
  title: string;
  desciption: string;
  /** The page's word in the paths that analytics gets. */
  analyze: string;
}

const getPages = (): Page[] => [
  {
    icon: require('../assets/onboarding/tutorial1.png'),
    title: I18n.t('version3_tutorial_page1_title'),
    desciption: I18n.t('version3_tutorial_page1_subtitle'),
    analyze: 'welcomeOnBoard',
  },
  {
    icon: require('../assets/onboarding/tutorial2.png'),
    title: I18n.t('version3_tutorial_page2_title'),
    desciption: I18n.t('version3_tutorial_page2_subtitle'),
    analyze: 'exploreAndConnectWithOtherPlayers',
  },
  {
    icon: require('../assets/onboarding/tutorial3.png'),
    title: I18n.t('version3_tutorial_page3_title'),
    desciption: I18n.t('version3_tutorial_page3_subtitle'),
    analyze: 'shareYourPlayerCard',
  },
];

/** Three pages that introduce the app to a new member. It comes back at each start until it is told not to. */
@observer
export class Tutorial extends BaseScreen {
  @observable accessor index = 0;
  isBack = false;
  private readonly pages = getPages();
  private readonly carousel = React.createRef<CarouselControl>();

  analyze() {
    return 'welcomeSplash';
  }

  async onScreenEnter() {
    super.onScreenEnter();
    await ScreenTracker.send();
    await ScreenTracker.send(this.pages[0].analyze);
  }

  @action onSnapToItem = (next: number) => {
    this.isBack = this.index > next;
    this.index = next;
    ScreenTracker.send(this.pages[next].analyze);
  };

  onNext = () => this.carousel.current?.next();

  onFinish = () => NavigationManager.resetToScreen(NAV.AppStack, APP_STACK.Main);

  @action onDismiss = () => {
    GlobalStore.appTutorial = false;
    this.onFinish();
  };

  render() {
    const isLast = this.index === this.pages.length - 1;
    return (
      <View style={styles.page}>
        <Image source={require('../assets/brand/oobe_bg.png')} contentFit="cover" style={StyleSheet.absoluteFill} />
        <CarouselView
          carouselRef={this.carousel}
          data={this.pages}
          index={this.index}
          renderCard={this.renderCard}
          carouselProps={{ autoplay: false, loop: false, onBeforeSnapToItem: this.onSnapToItem }}
          indicatorDotStyle={styles.dot}
          indicatorActiveStyle={styles.activeDot}
        />
        <View style={styles.buttons}>
          <View style={styles.left}>
            {isLast && <TextButton text={I18n.t('tutorial_dont_show_again')} onPress={this.onDismiss} />}
          </View>
          <TextButton
            text={I18n.t(isLast ? 'btn_finish' : 'btn_next')}
            onPress={isLast ? this.onFinish : this.onNext}
          />
        </View>
      </View>
    );
  }

  private renderCard = (page: Page, position: number) => <Card page={page} position={position} tutorial={this} />;
}

interface CardProps {
  page: Page;
  position: number;
  tutorial: Pick<Tutorial, 'index' | 'isBack'>;
}

/** Draws its page only while that is the current one, and lets it slide in on the way forward. */
const Card = observer(function Card({ page, position, tutorial }: CardProps) {
  if (tutorial.index !== position) return null;
  return <CardContent page={page} slidesIn={position > 0 && !tutorial.isBack} />;
});

function CardContent({ page, slidesIn }: { page: Page; slidesIn: boolean }) {
  const { height } = useWindowDimensions();
  const slide = (duration: number) => ({ duration, isOn: slidesIn });
  return (
    // Small phones and long languages: the text scrolls rather than being cut.
    <ScrollView
      style={styles.aboveDots}
      contentContainerStyle={styles.card}
      showsVerticalScrollIndicator={false}
      bounces={false}
    >
      <SlideIn {...slide(400)}>
        <Image
          source={page.icon}
          contentFit="contain"
          style={[styles.picture, { height: Math.min(350, height * 0.42) }]}
          accessible={false}
        />
      </SlideIn>
      <SlideIn {...slide(600)}>
        <Text role="heading" style={styles.title}>
          {page.title}
        </Text>
      </SlideIn>
      <SlideIn {...slide(800)}>
        <Text style={styles.description}>{page.desciption}</Text>
      </SlideIn>
    </ScrollView>
  );
}

function SlideIn({ duration, isOn, children }: { duration: number; isOn: boolean; children: React.ReactNode }) {
  const { width } = useWindowDimensions();
  const [translateX] = React.useState(() => new Animated.Value(isOn ? width : 0));
  React.useEffect(() => {
    Animated.timing(translateX, { toValue: 0, duration, useNativeDriver }).start();
  }, [translateX, duration]);
  return <Animated.View style={[styles.part, { transform: [{ translateX }] }]}>{children}</Animated.View>;
}

const TextButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.button}>
    <Text style={styles.buttonText}>{text}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: color.page },
  card: { flexGrow: 1, alignItems: 'center', paddingHorizontal: space.xl },
  aboveDots: { marginBottom: 44 },
  part: { width: '100%', alignItems: 'center' },
  picture: { width: '100%', marginTop: 40 },
  title: { ...type.name, textAlign: 'center', marginTop: 40 },
  description: { fontSize: 16, lineHeight: 24, textAlign: 'center', marginTop: 10, opacity: 0.6 },
  dot: { backgroundColor: color.tabAccent, opacity: 0.5 },
  activeDot: { backgroundColor: color.tabAccent, opacity: 1 },
  buttons: { flexDirection: 'row', paddingHorizontal: space.l, paddingBottom: space.l },
  // Breaks its line where both buttons together are too long.
  left: { flex: 1, alignItems: 'flex-start' },
  button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: space.s },
  buttonText: { ...type.title, color: color.accent },
});

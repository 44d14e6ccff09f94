import { observer } from 'mobx-react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FallbackImage } from '../../ui/avatar/FallbackImage';
import { Touchable } from '../../ui/buttons/Touchable';
import { CarouselView } from '../../ui/carousel/CarouselView';
import { color, space } from '../../ui/theme';
import type { BannerCarouselViewModel } from './BannerCarouselViewModel';

/** Height of a banner for each point of its width. */
const SHAPE = 200 / 530;
const DOT = 6;

type HomeBannerProps = { viewModel: BannerCarouselViewModel; onSnapToItemProxy: (index: number) => void };

export const HomeBanner = observer(function HomeBanner({ viewModel, onSnapToItemProxy }: HomeBannerProps) {
  const { width } = useWindowDimensions();
  const { bannerList, index, carouselRef, onItemClick } = viewModel;
  if (bannerList.length === 0) return null;
  return (
    <View style={[styles.box, { height: width * SHAPE }]}>
      <CarouselView
        data={bannerList}
        theme={CarouselView.THEME.Dark}
        index={index}
        carouselRef={carouselRef}
        onSnapToItem={onSnapToItemProxy}
        indicatorDotStyle={styles.dot}
        indicatorActiveStyle={styles.activeDot}
        renderCard={(banner) => (
          <Touchable
            accessibilityRole="link"
            accessibilityLabel={banner.title}
            activeOpacity={1}
            onPress={() => onItemClick(banner)}
            style={styles.fill}
          >
            <FallbackImage
              source={{ uri: banner.coverUrl, priority: 'high' }}
              resizeMode="cover"
              transition={400}
              style={styles.picture}
            />
          </Touchable>
        )}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  box: { width: '100%', marginBottom: space.s, backgroundColor: color.page },
  fill: { flex: 1, width: '100%' },
  picture: { width: '100%', height: '100%' },
  dot: { width: DOT, height: DOT },
  activeDot: { backgroundColor: 'rgb(80, 227, 194)' },
});

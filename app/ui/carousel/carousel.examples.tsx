import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../Text';
import { color, type } from '../theme';
import { CarouselSection } from './CarouselSection';
import { CarouselView } from './CarouselView';
import { PageDots } from './PageDots';

const CARDS = ['rgb(58, 28, 196)', 'rgb(21, 88, 192)', 'rgb(142, 28, 110)', 'rgb(30, 25, 52)'];

const card = (background: string, index: number) => (
  <View style={[styles.card, { backgroundColor: background }]}>
    <Text style={type.heading}>{index + 1}</Text>
  </View>
);

function Banners({ loading = false }: { loading?: boolean }) {
  const [index, setIndex] = useState(0);
  return (
    <View style={styles.banner}>
      <CarouselView
        data={CARDS}
        renderCard={card}
        index={index}
        onSnapToItem={setIndex}
        loading={loading}
        theme={CarouselView.THEME.Dark}
      />
    </View>
  );
}

const section = (list: string[]) => (
  <CarouselSection
    viewModel={{ title: 'social_club_featured_club', list, moreClick: () => {} }}
    renderContent={(item) => card(item, CARDS.indexOf(item))}
  />
);

const styles = StyleSheet.create({
  banner: { height: 160 },
  card: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: color.tabBar },
});

export default [
  { name: 'Banners that turn by themselves', wide: true, render: () => <Banners /> },
  { name: 'Banners while loading', wide: true, render: () => <Banners loading /> },
  { name: 'Page dots', render: () => <PageDots length={4} index={2} /> },
  { name: 'Section of cards', wide: true, render: () => section(CARDS) },
  { name: 'Section that is still loading', wide: true, render: () => section([]) },
];

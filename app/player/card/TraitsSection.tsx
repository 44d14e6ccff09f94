import Unmoved from '@phosphor-icons/core/assets/regular/smiley-meh.svg';
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { Picture } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { CardSection } from '../CardSections';
import type { TraitViewModel } from './TraitViewModel';

const respect = require('../../assets/wall/reaction_respect.png');

export const TraitsSection = ({ traits = [] }: { traits?: readonly TraitViewModel[] }) => (
  <CardSection title={I18n.t('me_player_card_traits')}>
    <View style={styles.rows}>
      {traits.map((trait) => (
        <TraitRow key={trait.text} trait={trait} />
      ))}
    </View>
  </CardSection>
);

const TraitRow = observer(function TraitRow({ trait }: { trait: TraitViewModel }) {
  const { text, isLiked, likeCount, onLikeClick } = trait;
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="switch"
        accessibilityState={{ checked: isLiked }}
        accessibilityLabel={`${I18n.t('a11y_reaction_respect')}, ${text}`}
        drawnWidth={24}
        drawnHeight={24}
        onPress={onLikeClick}
      >
        {isLiked ? <Picture source={respect} width={24} /> : <Picture source={Unmoved} width={24} tint={GREY} />}
      </Touchable>
      <Text style={styles.text}>
        {text}・{likeCount}
      </Text>
    </View>
  );
});

const GREY = color.textSecondary;

const styles = StyleSheet.create({
  rows: { gap: space.l, paddingHorizontal: space.l },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  // Without the smallest width a browser lets a long word run out of the card.
  text: { ...type.body, flex: 1, minWidth: 0, fontSize: 16 },
});

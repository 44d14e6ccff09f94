import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { posize } from '../layout/posize';
import { Text } from '../Text';
import { color, lightColor, Theme, type } from '../theme';

const Box = posize(View);
const Message = posize(Text);

export type NoMatchResultProps = {
  text?: string;
  theme?: Theme;
  /** Pushes the picture down, by a track length such as "100px". */
  shiftTop?: string;
};

/** What a list shows that has nothing to show. */
export function NoMatchResult({ text = '', theme = Theme.Dark, shiftTop = '0px' }: NoMatchResultProps) {
  return (
    <Box
      pxName="NoMatchResult"
      pxHorizontal={['414fr']}
      pxVertical={['auto']}
      pxStyle={styles.room}
      style={styles.whole}
    >
      <Box pxName="Background" pxHorizontal={['414fr']} pxVertical={['auto']} pxFlow={false} />
      <Box
        pxName="BackgroundGroup"
        pxHorizontal={['414fr']}
        pxVertical={['minmax(0px, 400fr)']}
        pxFlow={false}
        style={styles.whole}
      >
        <View style={styles.above} />
        <Box
          pxName="Icon"
          pxHorizontal={['160fr', '220px', '160fr']}
          pxVertical={[shiftTop, '200px', '0px']}
          pxStyle={styles.icon}
        >
          <Image
            source={require('../../assets/list/no_data.png')}
            contentFit="contain"
            accessible={false}
            style={styles.picture}
          />
        </Box>
        <Message
          pxName="NoMatch"
          pxHorizontal={['60px', '1fr', '60px']}
          pxVertical={['18px', '70px', '0fr']}
          pxStyle={styles.message}
          numberOfLines={3}
          style={[styles.text, { color: theme === Theme.Dark ? color.text : lightColor.text }]}
        >
          {text}
        </Message>
        <View style={styles.below} />
      </Box>
    </Box>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  // All it shows fills it from outside the flow, so it needs a height of its own.
  room: { flexGrow: 1, minHeight: 300 },
  above: { flexGrow: 1, flexShrink: 1, flexBasis: 110 },
  below: { flexGrow: 1, flexShrink: 1, flexBasis: 216 },
  icon: { flexGrow: 0, flexShrink: 0, flexBasis: 200 },
  picture: { width: 220, height: 200 },
  message: { flexGrow: 0, flexShrink: 0, flexBasis: 39 },
  text: { ...type.body, textAlign: 'center' },
});

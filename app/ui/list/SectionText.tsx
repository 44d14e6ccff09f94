import { StyleSheet, View } from 'react-native';
import { posize } from '../layout/posize';
import { Text } from '../Text';
import { lightColor, type } from '../theme';

const Box = posize(View);
const Title = posize(Text);

/** The title row of a section in a list. */
export function SectionText({ text = '' }: { text?: string }) {
  return (
    <Box pxName="SectionText" pxHorizontal={['414fr']} pxVertical={['60px']} style={styles.box}>
      <Title
        pxName="Text"
        pxHorizontal={['13px', '389fr', '12px']}
        pxVertical={['minmax(60px,60fr)']}
        pxFlow={false}
        role="heading"
        numberOfLines={1}
        style={styles.text}
      >
        {text}
      </Title>
    </Box>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, backgroundColor: lightColor.card },
  text: { ...type.title, lineHeight: 60, color: lightColor.text },
});

import { StyleSheet, type TextProps } from 'react-native';
import { Text } from '../../ui/Text';
import { display, space } from '../../ui/theme';

/** The title of a section. */
export const RegistrationSectionLabel = ({ style, ...props }: TextProps) => (
  <Text role="heading" {...props} style={[styles.label, style]} />
);

const styles = StyleSheet.create({
  label: {
    ...display,
    flexShrink: 1,
    marginTop: space.xxl,
    marginBottom: space.s,
    marginHorizontal: space.l,
    fontSize: 20,
    lineHeight: 26,
    color: 'rgb(238, 239, 241)',
  },
});

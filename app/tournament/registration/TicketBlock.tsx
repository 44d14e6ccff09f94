import { StyleSheet } from 'react-native';
import { Text } from '../../ui/Text';
import { space } from '../../ui/theme';
import { MaskBlock } from '../MaskBlock';

/** What taking part costs. */
export const TicketBlock = ({ ticket }: { ticket: string }) => (
  <MaskBlock>
    <Text style={styles.ticket}>{ticket}</Text>
  </MaskBlock>
);

const styles = StyleSheet.create({ ticket: { margin: space.l, fontSize: 16, lineHeight: 22 } });

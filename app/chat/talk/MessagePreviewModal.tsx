import { ScrollView, StyleSheet, View } from 'react-native';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { I18n } from '../../core/texts/I18n';
import { Avatar } from '../../ui/avatar/Avatar';
import { ModalFooter } from '../../ui/dialog/ModalFooter';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { Text } from '../../ui/Text';
import { space, Theme, type } from '../../ui/theme';
import type { ChatMessage } from '../ChatRecords';

interface MessagePreviewProps {
  msg: ChatMessage;
  /** As the conversation names the sender. */
  senderName: string | null;
  onClose: () => void;
  onReport: (msg: ChatMessage) => void;
}

/** One message by itself, which can be reported when it is somebody else's. */
export const MessagePreviewModal = withModalCard(
  function MessagePreview({ msg, senderName, onClose, onReport }: MessagePreviewProps) {
    const isMe = msg.sender?.id === String(GlobalStore.chatConfig.uid);
    return (
      <View style={styles.card}>
        <Text role="heading" style={styles.title}>
          {I18n.t('social_header_lobby_pop_conversation')}
        </Text>
        <ScrollView style={styles.message} contentContainerStyle={styles.content}>
          <View style={styles.sender}>
            <Avatar source={{ uri: msg.sender?.avatar }} style={styles.face} />
            <Text numberOfLines={1} style={styles.name}>
              {senderName}
            </Text>
          </View>
          <Text style={type.body}>{msg.message}</Text>
        </ScrollView>
        <ModalFooter
          theme={Theme.Dark}
          left={I18n.t('btn_close')}
          onLeft={onClose}
          right={I18n.t('btn_booking_detail_report')}
          onRight={isMe ? null : () => onReport(msg)}
        />
      </View>
    );
  },
  320,
  370,
);

const styles = StyleSheet.create({
  card: { flex: 1, paddingTop: 20 },
  title: { ...type.section, textAlign: 'center' },
  message: { flex: 1, marginTop: space.m },
  content: { gap: space.m, paddingHorizontal: 20 },
  sender: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  face: { width: 34, height: 34 },
  name: { ...type.body, flexShrink: 1, fontWeight: '700' },
});

import Success from '@phosphor-icons/core/assets/fill/check-circle-fill.svg';
import Warning from '@phosphor-icons/core/assets/fill/warning-fill.svg';
import { ScrollView, StyleSheet, type TextStyle, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Text } from '../Text';
import { color, lightColor, space, Theme, type } from '../theme';
import { ModalFooter } from './ModalFooter';
import { withModalCard } from './withModalCard';

export type ConfirmDialogProps = {
  title?: string | null;
  showSuccess?: boolean;
  showWarn?: boolean;
  desc?: string | null;
  descAlignStyle?: Pick<TextStyle, 'textAlign'> | null;
  linkDesc?: string | null;
  onLinkPress?: () => void;
  hashTags?: readonly string[] | null;
  cancelText?: string | null;
  confirmText?: string | null;
  /** A button without its handler isn't drawn. */
  onCancel?: (() => void) | null;
  onConfirm?: (() => void) | null;
  /** Puts the cancel button on the filled place. */
  isCancelPrimary?: boolean;
  theme?: Theme;
};

/** From this length on the description scrolls inside the card. */
const LONG_DESCRIPTION = 200;

function ConfirmDialogBody({
  title,
  showSuccess = false,
  showWarn = false,
  desc,
  descAlignStyle,
  linkDesc,
  onLinkPress,
  hashTags,
  cancelText,
  confirmText,
  onCancel,
  onConfirm,
  isCancelPrimary = false,
  theme = Theme.Light,
}: ConfirmDialogProps) {
  const isLight = theme === Theme.Light;
  const textColor = isLight && { color: lightColor.textSecondary };
  const cancel = { text: cancelText || I18n.t('btn_cancel'), onClick: onCancel };
  const confirm = { text: confirmText || I18n.t('btn_confirm'), onClick: onConfirm };
  const [left, right] = isCancelPrimary ? [confirm, cancel] : [cancel, confirm];
  const description = <Text style={[styles.desc, textColor, descAlignStyle]}>{desc}</Text>;
  return (
    <View style={isLight && styles.lightCard}>
      <View style={styles.content}>
        {title != null && (
          <Text role="heading" style={[styles.title, isLight && { color: lightColor.text }]}>
            {title}
          </Text>
        )}
        {showSuccess && (
          <Success testID="success_icon" width={50} height={50} fill={color.online} style={styles.icon} />
        )}
        {showWarn && <Warning testID="icon-warning" width={50} height={50} fill={color.warning} style={styles.icon} />}
        {desc != null &&
          (desc.length > LONG_DESCRIPTION ? (
            <ScrollView
              style={styles.scroll}
              contentContainerStyle={styles.scrolled}
              indicatorStyle={isLight ? 'black' : 'white'}
            >
              {description}
            </ScrollView>
          ) : (
            description
          ))}
        {linkDesc != null && (
          <Text
            role="link"
            onPress={onLinkPress}
            style={[styles.desc, styles.link, isLight && { color: lightColor.link }, descAlignStyle]}
          >
            {linkDesc}
          </Text>
        )}
        {hashTags?.map((tag) => (
          <Text key={tag} style={[styles.desc, styles.hashTag, isLight && { color: lightColor.link }]}>
            #{tag}
          </Text>
        ))}
      </View>
      <ModalFooter left={left.text} right={right.text} onLeft={left.onClick} onRight={right.onClick} theme={theme} />
    </View>
  );
}

/** Asks a question or tells something over the dimmed screen. Its owner closes it by clearing `enable`. */
export const ConfirmDialog = withModalCard(ConfirmDialogBody);

const styles = StyleSheet.create({
  lightCard: { backgroundColor: lightColor.card },
  content: { paddingHorizontal: 20, paddingTop: 24, paddingBottom: space.s, gap: space.m },
  title: { ...type.section, textAlign: 'center' },
  icon: { alignSelf: 'center' },
  desc: { fontSize: 15, lineHeight: 22, textAlign: 'center' },
  scroll: { height: 300 },
  // A text that has only just become long doesn't fill the box.
  scrolled: { flexGrow: 1, justifyContent: 'center' },
  // One line of text is too low for a finger.
  link: { textDecorationLine: 'underline', color: color.accent, paddingVertical: 11, marginVertical: -11 },
  hashTag: { color: color.hashTag },
});

import { ScrollView, StyleSheet, View } from 'react-native';
import { AppService } from '../../core/app/AppService';
import { SOCIAL_TYPE } from '../../core/constants/socialConstants';
import { getSocialName, getSocialWhiteIcon } from '../../core/constants/socialIcons';
import { showUserCard } from '../../core/navigation/commonPages';
import { I18n } from '../../core/texts/I18n';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { withModalCard } from '../../ui/dialog/withModalCard';
import { NoMatchResult } from '../../ui/list/NoMatchResult';
import { Picture } from '../../ui/Picture';
import { withBackHandler } from '../../ui/popup/backHandlers';
import { Text } from '../../ui/Text';
import { color, space } from '../../ui/theme';
import { BLURRED_CARD, BlurredCard } from '../BlurredCard';

export interface TournamentContact {
  type: string;
  value?: string | null;
}

type TournamentContactsProps = { contacts: readonly TournamentContact[]; onClose: () => void };

function open({ type, value }: TournamentContact) {
  if (!value) return false;
  if (type === SOCIAL_TYPE.VANTORA) showUserCard(value);
  else if (type === SOCIAL_TYPE.EMAIL) AppService.openExternalBrowser(`mailto:${encodeURIComponent(value)}`);
  else AppService.openInAppBrowser(value);
  return true;
}

/** The ways to reach whoever holds the tournament. */
function TournamentContacts({ contacts, onClose }: TournamentContactsProps) {
  return (
    <BlurredCard>
      <View style={styles.content}>
        {contacts.some(({ value }) => value) ? (
          <ScrollView bounces={false} showsVerticalScrollIndicator={false} style={styles.rows}>
            {contacts.map((contact, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two contacts may be the same, and their order stays
              <ContactRow key={place} contact={contact} onClick={() => open(contact) && onClose()} />
            ))}
          </ScrollView>
        ) : (
          <View style={styles.nothing}>
            <NoMatchResult text={I18n.t('player_card_data_no_data')} />
          </View>
        )}
        <PrimaryButton text={I18n.t('btn_close')} onClick={onClose} style={styles.close} />
      </View>
    </BlurredCard>
  );
}

function ContactRow({ contact: { type, value }, onClick }: { contact: TournamentContact; onClick: () => void }) {
  const icon = getSocialWhiteIcon(type);
  const name = getSocialName(type);
  return (
    <Touchable
      onPress={onClick}
      disabled={!value}
      accessibilityLabel={value ? `${value}, ${name}` : name}
      style={styles.row}
    >
      {icon && <Picture source={icon} width={24} />}
      <Text numberOfLines={1} style={styles.value}>
        {value || ' '}
      </Text>
    </Touchable>
  );
}

export const TournamentContactsModal = withBackHandler(
  withModalCard(TournamentContacts, null, null, null, BLURRED_CARD),
);

const styles = StyleSheet.create({
  content: { padding: space.l },
  rows: { height: 300 },
  row: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderBottomWidth: 1,
    borderBottomColor: color.divider,
  },
  value: { flex: 1, fontSize: 16, lineHeight: 22 },
  nothing: { height: 250 },
  close: { height: 44, flexGrow: 0, marginTop: space.l },
});

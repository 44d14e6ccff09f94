import { observer } from 'mobx-react';
import type * as React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CONNECT_TYPE } from '../core/constants/socialConstants';
import { I18n } from '../core/texts/I18n';
import { AccomplishmentCard } from '../ui/AccomplishmentCard';
import { Avatar, ClubAvatar } from '../ui/avatar/Avatar';
import { Touchable } from '../ui/buttons/Touchable';
import { Text } from '../ui/Text';
import { color, space, type } from '../ui/theme';
import { GameCover } from './GameCover';
import type { InterestedGame } from './InterestedGame';
import { type MemberAccomplishment, standingText } from './MemberAccomplishment';

interface SectionProps {
  title: string;
  onMoreClick?: () => void;
  disableMore?: boolean;
  children: React.ReactNode;
}

/** A heading of a player card and what stands under it. */
export function CardSection({ title, onMoreClick, disableMore = false, children }: SectionProps) {
  const more = I18n.t('btn_more');
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {onMoreClick && !disableMore && (
          <Touchable
            accessibilityRole="link"
            accessibilityLabel={`${more}, ${title}`}
            drawnWidth={30}
            drawnHeight={type.body.lineHeight}
            onPress={() => onMoreClick()}
          >
            <Text style={styles.more}>{more}</Text>
          </Touchable>
        )}
      </View>
      {children}
    </View>
  );
}

interface StripProps {
  /** Nothing can be pushed there: all of it is seen. */
  isStill: boolean;
  children: React.ReactNode;
}

/** Pictures side by side that are pushed by a finger. */
const Strip = ({ isStill, children }: StripProps) =>
  isStill ? (
    <View style={[styles.strip, styles.still]}>{children}</View>
  ) : (
    <ScrollView
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.strip}
      style={styles.stripBox}
    >
      {children}
    </ScrollView>
  );

const GAMES = 5;
const CONNECTIONS = 10;
const nothing = () => {};

interface InterestedGamesSectionProps {
  interestedGames?: readonly InterestedGame[];
  goToInterestedGames?: () => void;
  goToGameDetail?: (code: string) => void;
  disableMore?: boolean;
  /** Makes all of them fit in beside each other. */
  pictureWidth?: number;
}

export const InterestedGamesSection = ({
  interestedGames = [],
  goToInterestedGames = nothing,
  goToGameDetail,
  disableMore = false,
  pictureWidth,
}: InterestedGamesSectionProps) => (
  <CardSection
    title={I18n.t('me_player_card_interested_games')}
    onMoreClick={goToInterestedGames}
    disableMore={disableMore}
  >
    <Strip isStill={pictureWidth !== undefined}>
      {interestedGames.slice(0, GAMES).map((game) => (
        <Touchable
          key={game.code}
          accessibilityLabel={game.name}
          disabled={!goToGameDetail}
          onPress={() => goToGameDetail?.(game.code)}
        >
          <GameCover {...game} width={pictureWidth} />
        </Touchable>
      ))}
    </Strip>
  </CardSection>
);

interface Connection {
  key: string;
  /** "team" or "club". */
  type: string;
  name?: string;
  /** Address. */
  logo: string;
  onClick?: () => void;
}

interface ConnectionsSectionProps {
  connections?: readonly Connection[];
  goToConnections?: () => void;
  disableMore?: boolean;
  /** Makes all of them fit in beside each other. */
  pictureWidth?: number;
}

export const ConnectionsSection = ({
  connections = [],
  goToConnections = nothing,
  disableMore = false,
  pictureWidth,
}: ConnectionsSectionProps) => (
  <CardSection title={I18n.t('me_player_card_connections')} onMoreClick={goToConnections} disableMore={disableMore}>
    <Strip isStill={pictureWidth !== undefined}>
      {connections.slice(0, CONNECTIONS).map((connection) => (
        <ConnectionLogo key={connection.key} connection={connection} width={pictureWidth} />
      ))}
    </Strip>
  </CardSection>
);

interface LogoProps {
  connection: Connection;
  width?: number;
}

const LOGO = 65;

const ConnectionLogo = observer(function ConnectionLogo({ connection, width = LOGO }: LogoProps) {
  const { type: kind, name, logo, onClick } = connection;
  const source = { uri: logo };
  const size = { width, height: width };
  return (
    <Touchable accessibilityLabel={name} disabled={!onClick} onPress={() => onClick?.()}>
      {kind === CONNECT_TYPE.CLUB ? (
        <ClubAvatar gradient source={source} style={size} />
      ) : (
        <Avatar gradient isTeam source={source} style={size} />
      )}
    </Touchable>
  );
});

export const AccomplishmentSection = ({
  accomplishments = [],
}: {
  accomplishments?: readonly MemberAccomplishment[];
}) => (
  <CardSection title={I18n.t('me_player_card_accomplishment')}>
    <View style={styles.cards}>
      {accomplishments.map((each) => (
        <AccomplishmentCard key={each.id} {...each} eventStanding={standingText(each)} />
      ))}
    </View>
  </CardSection>
);

const styles = StyleSheet.create({
  section: { marginTop: space.xxl, gap: space.m },
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.l, paddingHorizontal: space.l },
  title: { ...type.heading, flex: 1 },
  more: { ...type.body, color: color.accent },
  stripBox: { flexGrow: 0 },
  strip: { gap: 10, paddingHorizontal: space.l },
  still: { flexDirection: 'row' },
  cards: { gap: space.l, paddingHorizontal: space.l },
});

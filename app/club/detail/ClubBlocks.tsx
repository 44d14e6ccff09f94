import Clock from '@phosphor-icons/core/assets/duotone/clock-duotone.svg';
import Language from '@phosphor-icons/core/assets/duotone/translate-duotone.svg';
import Star from '@phosphor-icons/core/assets/fill/star-fill.svg';
import { observer } from 'mobx-react';
import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { getSocialName, getSocialWhiteIcon } from '../../core/constants/socialIcons';
import { I18n } from '../../core/texts/I18n';
import { tzToOffsetString } from '../../core/utils/dates';
import { TournamentListItem } from '../../tournament/TournamentListItem';
import { TabStrip } from '../../ui/bars/TabStrip';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Toggle } from '../../ui/buttons/Toggle';
import { Touchable } from '../../ui/buttons/Touchable';
import { EmptyList } from '../../ui/list/PagedListView';
import { RowBox } from '../../ui/list/RowBox';
import { PostSkeleton } from '../../ui/list/Skeleton';
import { Picture, type PictureSource } from '../../ui/Picture';
import { LitEdge } from '../../ui/surface/Light';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { WallCardFactory } from '../../wall/WallCardFactory';
import type { WallRow } from '../../wall/WallRow';
import { type ClubBlock, type ClubDetailViewModel, type ClubRow, type ClubTab, ITEM_TYPE } from './ClubDetailViewModel';
import { FILTER_TYPE, type FilterType } from './ClubTournamentListViewModel';
import type { ClubForumWallViewModel } from './ClubWalls';

const isBlock = (row: ClubRow): row is ClubBlock => Object.values<string>(ITEM_TYPE).includes(row.type);

/** One row of a club's page: the tabs, a post, or what else the open tab holds. */
export function drawRow(row: ClubRow, page: ClubDetailViewModel, onTabClick: (tab: ClubTab) => void) {
  if (!isBlock(row)) return WallCardFactory.createInstance(row as WallRow);
  switch (row.type) {
    case ITEM_TYPE.TABS:
      return <ClubTabs page={page} onTabClick={onTabClick} />;
    case ITEM_TYPE.RULE:
      return (
        <Block title="club_lounge_rule_title">
          <View style={styles.rule}>
            <View style={styles.ruleLine} />
            <Text style={styles.ruleText}>{row.text}</Text>
          </View>
        </Block>
      );
    case ITEM_TYPE.HIGHANDADDPOST:
      return <LoungeBar wall={row.wall} />;
    case ITEM_TYPE.BUTTON:
      return (
        <View style={styles.wide}>
          <AddPostButton onClick={page.onAddPost} />
        </View>
      );
    case ITEM_TYPE.TIMEZONE: {
      const { timezone, languageCode } = row.club;
      return (
        <View style={styles.facts}>
          {timezone && <Fact icon={Clock} text={`${timezone} (${tzToOffsetString(timezone)})`} />}
          {languageCode && <Fact icon={Language} text={languageCode} />}
        </View>
      );
    }
    case ITEM_TYPE.SOCIALCONNECTION:
      return (
        <Block title="club_social_connection">
          <View style={styles.links}>
            {row.links.map((link) => {
              const Icon = getSocialWhiteIcon(link.title);
              return Icon ? (
                <Touchable
                  key={link.title}
                  accessibilityRole="link"
                  accessibilityLabel={getSocialName(link.title)}
                  drawnWidth={18}
                  drawnHeight={18}
                  onPress={() => page.onConnectionsPress(link)}
                >
                  <Icon width={18} height={18} />
                </Touchable>
              ) : null;
            })}
          </View>
        </Block>
      );
    case ITEM_TYPE.INTERESTED:
      return (
        <View>
          <Text role="heading" style={styles.listTitle}>
            {I18n.t('social_create_club_interested_game')}
          </Text>
          {row.games.map(({ code, name }) => (
            <RowBox key={code}>
              <Text numberOfLines={1} style={styles.game}>
                {name}
              </Text>
            </RowBox>
          ))}
        </View>
      );
    case ITEM_TYPE.TOURNAMENT_FILTER:
      return <TournamentFilter page={page} />;
    case ITEM_TYPE.TOURNAMENT:
      return <TournamentListItem data={row.card} />;
    case ITEM_TYPE.STATE:
      return (
        <View style={styles.state}>
          <EmptyList list={row.list} skeleton={PostSkeleton} />
        </View>
      );
  }
}

type TabsProps = { page: ClubDetailViewModel; onTabClick: (tab: ClubTab) => void };

const ClubTabs = observer(function ClubTabs({ page, onTabClick }: TabsProps) {
  const tabs = page.tabs.map(({ id, text }) => ({ id, title: I18n.t(text) }));
  return (
    <View style={styles.tabs}>
      <TabStrip tabs={tabs} active={page._currentTab} onTabClick={(tab) => onTabClick(tab as ClubTab)} />
      <LitEdge at="bottom" />
    </View>
  );
});

function Block({ title, children }: { title: string; children: React.ReactNode }) {
  return (
    <View style={styles.block}>
      <Text role="heading" style={type.heading}>
        {I18n.t(title)}
      </Text>
      {children}
    </View>
  );
}

const Fact = ({ icon, text }: { icon: PictureSource; text: string }) => (
  <View style={styles.fact}>
    <Picture source={icon} width={20} tint={color.link} />
    <Text style={styles.factText}>{text}</Text>
  </View>
);

export const AddPostButton = ({ onClick, style }: { onClick?: () => void; style?: object }) => (
  <PrimaryButton text={I18n.t('social_club_btn_add_post')} onClick={onClick} style={[styles.addPost, style]} />
);

/** Shows highlighted posts alone, or all of them, and leads to the editor. */
const LoungeBar = observer(function LoungeBar({ wall }: { wall: ClubForumWallViewModel }) {
  const { postHighLightOnly, onHighLightToggle } = wall;
  return (
    <View style={styles.loungeBar}>
      <Touchable
        accessibilityRole="switch"
        accessibilityLabel={I18n.t('social_post_topic_highlight')}
        accessibilityState={{ checked: postHighLightOnly }}
        onPress={() => onHighLightToggle(!postHighLightOnly)}
        style={styles.highlight}
      >
        <Picture source={Star} width={32} tint={color.star} />
        <Toggle enable={postHighLightOnly} />
      </Touchable>
      <AddPostButton onClick={wall.addPost} style={styles.loungeButton} />
    </View>
  );
});

const FILTER_TEXT: Readonly<Record<FilterType, string>> = {
  [FILTER_TYPE.UPCOMING]: 'me_schedule_card_status_upcoming',
  [FILTER_TYPE.ON_GOING]: 'me_schedule_card_status_ongoing',
  [FILTER_TYPE.COMPLETED]: 'tournament_info_status_completed',
};
const FILTERS = (Object.keys(FILTER_TEXT) as FilterType[]).map((type) => ({ type, title: FILTER_TEXT[type] }));

const TournamentFilter = observer(function TournamentFilter({ page }: { page: ClubDetailViewModel }) {
  return (
    <View role="radiogroup" style={styles.filters}>
      {FILTERS.map((filter) => {
        const isSelected = filter.type === page.tournamentFilter;
        return (
          <Touchable
            key={filter.type}
            accessibilityRole="radio"
            accessibilityState={{ checked: isSelected }}
            drawnHeight={36}
            onPress={() => page.onFilterPress(filter.type)}
            style={[styles.filter, isSelected && styles.selected]}
          >
            <Text numberOfLines={1} style={[styles.filterText, isSelected && styles.selectedText]}>
              {I18n.t(filter.title)}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  tabs: { backgroundColor: color.bar },
  block: { gap: space.m, padding: space.l, paddingTop: space.l },
  rule: {
    flexDirection: 'row',
    gap: space.m,
    padding: space.m,
    borderRadius: radius.box,
    backgroundColor: color.raised,
  },
  ruleLine: { width: 2, borderRadius: 1, backgroundColor: color.link },
  ruleText: { ...type.body, flex: 1 },
  loungeBar: {
    height: 66,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: space.l,
  },
  highlight: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: space.m },
  loungeButton: { minWidth: 109 },
  wide: { padding: space.l },
  addPost: { flexGrow: 0, height: 44 },
  facts: { gap: space.m, padding: space.l },
  fact: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  factText: { ...type.body, flex: 1 },
  links: { flexDirection: 'row', flexWrap: 'wrap', gap: 26, paddingVertical: space.s },
  listTitle: { ...type.heading, paddingHorizontal: space.l, paddingVertical: space.m },
  game: { ...type.body, lineHeight: 44, paddingHorizontal: space.l },
  filters: { flexDirection: 'row', gap: space.s, padding: space.l },
  filter: {
    height: 36,
    flexGrow: 1,
    flexShrink: 1,
    justifyContent: 'center',
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderColor: color.raised,
    borderRadius: radius.box,
    backgroundColor: color.raised,
  },
  selected: { borderColor: color.accent },
  filterText: { ...type.body, textAlign: 'center', color: color.textSecondary },
  selectedText: { color: color.accent },
  state: { minHeight: 420 },
});

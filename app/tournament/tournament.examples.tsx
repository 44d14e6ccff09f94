import Monitor from '@phosphor-icons/core/assets/regular/desktop.svg';
import Heart from '@phosphor-icons/core/assets/regular/heart.svg';
import { View } from 'react-native';
import { CoachCard } from './CoachCard';
import { CourseCard } from './CourseCard';
import { type CourseItemViewModel, languageIcon, starImage } from './CourseItemViewModel';
import { courseTypeIcons } from './courseIcons';
import type { TournamentItemViewModel } from './TournamentItemViewModel';
import { TournamentListItem } from './TournamentListItem';
import { TournamentVideo } from './TournamentVideo';
import { VideoRow } from './VideoRow';

const nothing = () => {};
const longName = 'Community League, Season 7';

const tournament = (changes: Partial<TournamentItemViewModel> = {}) =>
  ({
    tournamentName: 'Winter Open',
    isFeature: false,
    entry: 'Free',
    prize: '€ 10,000',
    region: 'DE|PT|ES|FR',
    tournamentFormat: 'Team vs Team - Double Elimination',
    startTime: '[Start] 2026/12/29 18:00',
    clubName: 'Northwind Arena',
    gameName: 'League of Legends',
    platformIcons: [Monitor],
    registrationHeader: 'Registration closes in 4 days',
    registrationFooter: 'Registration Open',
    onCardClick: nothing,
    ...changes,
  }) as TournamentItemViewModel;

const course = (name: string) =>
  ({
    name,
    tutor: { nickname: 'Coach Iris' },
    rating: { average: 3.5, count: 12 },
    ratingStarList: [starImage.FULL, starImage.FULL, starImage.FULL, starImage.HALF, starImage.BLANK],
    ratingCountText: '(12)',
    courseLanguageCode: languageIcon.zh,
    courseTypeIcon: courseTypeIcons.GROUP,
    gameName: 'League of Legends',
    platformIcon: Monitor,
    onCardClick: nothing,
  }) as unknown as CourseItemViewModel;

const coach = {
  name: 'Maximiliane',
  languages: 'Deutsch, English',
  coachHours: 320,
  isFavorite: false,
  reviewScore: 4.7,
  coachUnitPrice: '25 €',
  coachGameTags: [] as string[],
};
const coachRow = { favoriteSource: Heart, onCardPress: nothing, addFavorite: nothing, removeFavorite: nothing };

export default [
  {
    name: 'Tournaments: a featured one, and one with little to say but a long name',
    wide: true,
    render: () => (
      <View>
        <TournamentListItem data={tournament({ isFeature: true })} searchText="OPEN" />
        <TournamentListItem
          data={tournament({
            tournamentName: longName,
            entry: undefined,
            prize: null,
            registrationHeader: 'Die Registrierung öffnet in 14 Tagen',
            registrationFooter: undefined,
          })}
        />
      </View>
    ),
  },
  {
    name: 'Courses',
    wide: true,
    render: () => (
      <View>
        <CourseCard data={course('Map control in an hour')} searchText="map" />
        <CourseCard data={course('Macro for late nights')} />
      </View>
    ),
  },
  {
    name: 'Coaches, with and without tags',
    wide: true,
    render: () => (
      <View>
        <CoachCard viewModel={{ ...coachRow, data: coach }} />
        <CoachCard viewModel={{ ...coachRow, data: { ...coach, coachGameTags: ['support', 'macro'] } }} />
      </View>
    ),
  },
  {
    name: 'A video',
    wide: true,
    render: () => (
      <VideoRow
        video={new TournamentVideo({ id: '1', uri: '', viewCount: 12_345, publishedAt: new Date(2026, 1, 1) })}
        durationText="01:02:03"
        index={0}
        onClick={nothing}
      />
    ),
  },
];

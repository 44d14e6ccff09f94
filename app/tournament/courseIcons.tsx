import StarFull from '@phosphor-icons/core/assets/fill/star-fill.svg';
import StarHalf from '@phosphor-icons/core/assets/fill/star-half-fill.svg';
import Spectated from '@phosphor-icons/core/assets/regular/binoculars.svg';
import Replay from '@phosphor-icons/core/assets/regular/clock-counter-clockwise.svg';
import PlayWith from '@phosphor-icons/core/assets/regular/game-controller.svg';
import StarBlank from '@phosphor-icons/core/assets/regular/star.svg';
import Students from '@phosphor-icons/core/assets/regular/student.svg';
import Single from '@phosphor-icons/core/assets/regular/user.svg';
import Group from '@phosphor-icons/core/assets/regular/users-three.svg';
import { Rect, Svg, type SvgProps, Text } from 'react-native-svg';
import type { PictureSource } from '../ui/Picture';

export const starImage = { FULL: StarFull, HALF: StarHalf, BLANK: StarBlank } as const;

export const COURSE_FORM_TYPE = {
  REPLAY_ANALYSIS: 'replay_analysis',
  PLAY_WITH: 'play_with',
  SPECTATED: 'spectated',
  STUDENTS: 'students',
} as const;

export const courseFormIcon: Readonly<Record<string, PictureSource | undefined>> = {
  [COURSE_FORM_TYPE.REPLAY_ANALYSIS]: Replay,
  [COURSE_FORM_TYPE.STUDENTS]: Students,
  [COURSE_FORM_TYPE.PLAY_WITH]: PlayWith,
  [COURSE_FORM_TYPE.SPECTATED]: Spectated,
};

export const courseTypeIcons = { GROUP: Group, SINGLE: Single } as const;

/** The two letters of a language in a frame: no flag stands for a language. */
const LanguageIcon = ({ code, fill, ...props }: SvgProps & { code: string }) => (
  <Svg {...props} viewBox="0 0 24 24">
    <Rect x={1.75} y={4.75} width={20.5} height={14.5} rx={3} fill="none" stroke={fill} strokeWidth={1.5} />
    <Text x={12} y={15.6} fontSize={10} fontWeight="700" textAnchor="middle" fill={fill}>
      {code.toUpperCase()}
    </Text>
  </Svg>
);

const LANGUAGES = 'ja ms bg cs de ko id ro es fi hu it pt hr th tr nl zh vi no en pl el sv sr fr ru'.split(' ');

export const languageIcon: Readonly<Record<string, PictureSource | undefined>> = Object.fromEntries(
  LANGUAGES.map((code) => [code, (props: SvgProps) => <LanguageIcon code={code} {...props} />]),
);

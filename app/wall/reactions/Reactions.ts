import Heart from '@phosphor-icons/core/assets/regular/heart.svg';
import type { PictureSource } from '../../ui/Picture';

/** Another one also needs its text `a11y_reaction_…`, and its word in `EMOTION` of the tracker. */
const KEY = {
  DEFAULTS: 'defaults',
  LAUGH: 'laugh',
  RESPECT: 'respect',
  FACEPALM: 'facepalm',
  ANGRY: 'angry',
  DISGUST: 'disgust',
} as const;
export type Reaction = (typeof KEY)[keyof typeof KEY];

interface ReactionMeta {
  icon: PictureSource;
}

const META: Readonly<Record<Reaction, ReactionMeta>> = {
  defaults: { icon: require('../../assets/wall/reaction_defaults.png') },
  laugh: { icon: require('../../assets/wall/reaction_laugh.png') },
  respect: { icon: require('../../assets/wall/reaction_respect.png') },
  facepalm: { icon: require('../../assets/wall/reaction_facepalm.png') },
  angry: { icon: require('../../assets/wall/reaction_angry.png') },
  disgust: { icon: require('../../assets/wall/reaction_disgust.png') },
};

const NO_REACT_ICON: ReactionMeta = { icon: Heart };

/** The six ways to react to a post or a comment. A tap gives the first one. */
export const Reactions = { KEY, ORDER: Object.values(KEY), META, NO_REACT_ICON };

export const isReaction = (kind: string | null | undefined): kind is Reaction => !!kind && Object.hasOwn(META, kind);

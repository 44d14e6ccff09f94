import type * as React from 'react';

/** A widget in one of its states. Each `*.examples.tsx` beside the widgets exports a list of them. */
export type Example = {
  name: string;
  render: () => React.ReactNode;
  /** For what fills its parent: the height of the box it is shown in. */
  height?: number;
  /** Reaches from edge to edge, as bars and rows do. */
  wide?: boolean;
};

export type Group = { name: string; examples: readonly Example[] };

const modules = require.context('../app', true, /\.examples\.tsx$/);

/** All examples, by the folder of their widgets. */
export const groups: readonly Group[] = modules.keys().map((path) => ({
  name: path.split('/').at(-1)?.replace('.examples.tsx', '') ?? path,
  examples: modules<{ default: readonly Example[] }>(path).default,
}));

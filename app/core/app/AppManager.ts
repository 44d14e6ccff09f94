/**
 * What every screen needs of the app as a whole: one object for its callers, one file for each subject. What a file
 * imported here exports is an operation of it, under the same name.
 */
import * as actionSheet from './actionSheet';
import { appState } from './appState';
import * as links from './links';
import * as messages from './messages';
import * as pictures from './pictures';
import * as start from './start';

export const AppManager = Object.assign(appState, { ...messages, ...actionSheet, ...pictures, ...start, ...links });

import { postOffice } from './account/mails';
import type { Fault, RecordedCall } from './core/Services';
import { expireTokens } from './core/tokens';
import type { LocalServices } from './server';

/** What a test tells and asks the services that run in its own process: unit tests and journeys alike. */
export const controlsOf = (running: () => LocalServices) => ({
  get url() {
    return running().url;
  },

  /** The world, the switches and the recorded calls themselves. */
  get services() {
    return running().services;
  },

  /** Begins a fresh world in which nothing fails. */
  reset: () => running().services.reset(),

  /** Lets the next call fail or wait; see `Fault` for the ways and for which calls. */
  fault: (fault: Fault) => running().services.fault(fault),

  /** What the app sent since the test began, oldest first: everything, or to one path. */
  calls: (path?: string): RecordedCall[] => running().services.calls(path),

  /** What the server would have mailed, the newest first. */
  mails: () => postOffice(running().services.world).readAt(running().url),

  /** The access tokens given so far are answered as expired from now on. */
  expireTokens: () => expireTokens(running().services.world),

  refuseRenewal: () => {
    running().services.refuseRenewal = true;
  },
});

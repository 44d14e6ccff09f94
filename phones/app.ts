// What the bundles of the phones' run begin with: the app, and a way to all of its pages.
import '../index';

Object.assign(globalThis, { loadPages: () => import('./pages') });

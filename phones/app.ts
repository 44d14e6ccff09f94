// What the bundles of the phones' run begin with: the app, and a way to open any of its pages.
import '../index';
import { NavigationManager } from '../app/core/navigation/NavigationManager';
import { NAV } from '../app/core/navigation/routeKeys';

Object.assign(globalThis, {
  openPage: (route: string, params: object) => NavigationManager.push(NAV.AppStack, route, params),
});

// The whole app with its local services at one address.
import { buildForBrowser, installPackages, runTool } from './setup.mjs';

installPackages();
buildForBrowser();
runTool('tsx', ['local/main.ts']);

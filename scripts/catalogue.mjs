// Every widget in its states, built from the real widgets, at the address of the app.
import { buildForBrowser, installPackages, runTool } from './setup.mjs';

installPackages();
buildForBrowser('build/catalogue', ['catalogue'], { CATALOGUE: '1' });
runTool('tsx', ['catalogue/serve.ts']);

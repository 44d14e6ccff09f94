// Every widget in its states, built from the real widgets, at the address of the app.
import { buildCatalogue, installPackages, runTool } from './setup.mjs';

installPackages();
buildCatalogue();
runTool('tsx', ['catalogue/serve.ts']);

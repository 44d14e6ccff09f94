// All checks, in the order in which they answer fastest. `npm test -- unit` runs only the steps that are named.
import { buildCatalogue, buildForBrowser, findBrowser, installPackages, runTool } from './setup.mjs';

const steps = {
  types: () => runTool('tsc', ['--noEmit']),
  lint: () => runTool('biome', ['check', '--error-on-warnings']),
  unit: () => runTool('jest', []),
  journeys: () => {
    const CHROMIUM = findBrowser();
    buildForBrowser();
    buildCatalogue();
    runTool('playwright', ['test'], CHROMIUM && { CHROMIUM });
  },
};

const named = process.argv.slice(2);
const unknown = named.find((name) => !(name in steps));
if (unknown) {
  console.error(`There is no step "${unknown}"; the steps are ${Object.keys(steps).join(', ')}.`);
  process.exit(1);
}

installPackages();
for (const name of named.length ? named : Object.keys(steps)) {
  const start = Date.now();
  steps[name]();
  console.log(`✓ ${name} (${((Date.now() - start) / 1000).toFixed(1)} s)\n`);
}

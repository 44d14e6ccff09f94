import { serveBuild } from '../local/serveBuild';

serveBuild('build/catalogue', (url) => `The widgets are shown at ${url}`);

import { serveBuild } from './serveBuild';

serveBuild('dist', (url) => `Vantora is open at ${url} (members, mails and switches: ${url}/local)`);

// Development: the local services, and Expo's server with fast refresh for the browser, simulators and phones.
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { installPackages, root, runTool } from './setup.mjs';

installPackages();
const port = process.env.PORT ?? '8080';
const services = spawn(join(root, 'node_modules', '.bin', 'tsx'), ['watch', 'local/main.ts'], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, PORT: port },
});
process.on('exit', () => services.kill());
// The app finds them by it (app/platform/settings.ts), in native builds too: Expo's server puts it into the code.
runTool('expo', ['start', ...process.argv.slice(2)], { EXPO_PUBLIC_LOCAL_PORT: port });

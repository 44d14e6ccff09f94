// Development: the local services, and Expo's server with fast refresh for the browser, simulators and phones.
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { installPackages, root, runTool } from './setup.mjs';

installPackages();
const LOCAL_PORT = process.env.PORT ?? '8080';
const services = spawn(join(root, 'node_modules', '.bin', 'tsx'), ['watch', 'local/main.ts'], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, PORT: LOCAL_PORT },
});
process.on('exit', () => services.kill());
runTool('expo', ['start', ...process.argv.slice(2)], { LOCAL_PORT });

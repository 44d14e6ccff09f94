import { join } from 'node:path';
import { startLocalServices } from './server';

/** For a command: starts the services at PORT, with the build that lies in `folder`, and says where. */
export function serveBuild(folder: string, greeting: (url: string) => string) {
  const port = Number(process.env.PORT || 8080);
  startLocalServices({ port, staticFolder: join(__dirname, '..', folder) }).then(
    ({ url }) => console.log(greeting(url)),
    (error: NodeJS.ErrnoException) => {
      const taken = error.code === 'EADDRINUSE';
      console.error(taken ? `Port ${port} is in use; PORT=8081 takes another one.` : error);
      process.exit(1);
    },
  );
}

import { join } from 'node:path';
import { startLocalServices } from './server';

const port = Number(process.env.PORT || 8080);

startLocalServices({ port, staticFolder: join(__dirname, '..', 'dist') }).then(
  ({ url }) => console.log(`Vantora is open at ${url} (members, mails and switches: ${url}/local)`),
  (error: NodeJS.ErrnoException) => {
    const taken = error.code === 'EADDRINUSE';
    console.error(taken ? `Port ${port} is in use; PORT=8081 takes another one.` : error);
    process.exit(1);
  },
);

import { join } from 'node:path';
import { startLocalServices } from '../local/server';

const port = Number(process.env.PORT || 8080);

startLocalServices({ port, staticFolder: join(__dirname, '..', 'build', 'catalogue') }).then(
  ({ url }) => console.log(`The widgets are shown at ${url}`),
  (error) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${port} is in use; PORT=8081 takes another one.` : error);
    process.exit(1);
  },
);

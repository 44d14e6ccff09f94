import { readFileSync, statSync } from 'node:fs';
import { join, normalize } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Hono } from 'hono';
import { html } from 'hono/html';
import { getMimeType } from 'hono/utils/mime';
import { tryDecodeURI } from 'hono/utils/url';
import { page } from './page';

interface StoredFile {
  changed: number;
  plain: Uint8Array<ArrayBuffer>;
  packed: Uint8Array<ArrayBuffer> | null;
}

const COMPRESSIBLE = /\.(js|css|html|json|svg|map|ttf|ico)$/;
/** The exporter writes a checksum into these names: another content gets another name. */
const NEVER_CHANGES = /^\/(_expo\/static|assets)\/|[.-][0-9a-f]{16,}\./;

/** Serves the exported app at "/", where browsers send what is shared, and at the mailed links that open it. */
export function serveExportedApp(app: Hono, folder: string) {
  const files = new Map<string, StoredFile>();
  app.get('*', async (context, next) => {
    const path = tryDecodeURI(context.req.path);
    const opensApp = path === '/' || path === '/share' || path.includes('reset-password');
    const name = opensApp ? '/index.html' : normalize(path);
    const file = load(files, join(folder, name), COMPRESSIBLE.test(name));
    if (!file && opensApp) {
      const text =
        'The app is not built for the browser yet: npm start does it. With npm run dev it has an address of its own.';
      return context.html(page('Vantora', html`<p>${text}</p>`), 404);
    }
    if (!file) return next();
    context.header('Content-Type', getMimeType(name) ?? 'application/octet-stream');
    context.header('Cache-Control', NEVER_CHANGES.test(name) ? 'public, max-age=31536000, immutable' : 'no-cache');
    context.header('Vary', 'Accept-Encoding');
    if (!file.packed || !context.req.header('accept-encoding')?.includes('gzip')) return context.body(file.plain);
    context.header('Content-Encoding', 'gzip');
    return context.body(file.packed);
  });
}

/** Reads and packs a file once, and again after the app was exported anew. */
function load(files: Map<string, StoredFile>, path: string, compressible: boolean): StoredFile | null {
  const state = statSync(path, { throwIfNoEntry: false });
  if (!state?.isFile()) return null;
  const known = files.get(path);
  if (known?.changed === state.mtimeMs) return known;
  const plain = new Uint8Array(readFileSync(path));
  const packed = compressible ? new Uint8Array(gzipSync(plain)) : null;
  const file = { changed: state.mtimeMs, plain, packed };
  files.set(path, file);
  return file;
}

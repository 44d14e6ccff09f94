import { readFile } from '../../platform/files';
import { randomBytes } from '../../platform/random';

export interface Part {
  name: string;
  kind: 'base64' | 'json' | 'file' | 'plainText';
  /** Text, the content as Base64 text, or the path of a local file. */
  data: string | null;
  filename?: string;
  type?: string;
}

/** The body of an upload, its parts in their order; files are read now. */
export async function multipartBody(parts: readonly Part[]) {
  const boundary = `----${randomBytes(16).join('')}`;
  const encoder = new TextEncoder();
  const chunks: Uint8Array[] = [];
  for (const part of parts) {
    const content = await contentOf(part, encoder);
    const type = part.filename ? pictureType(content) : part.type;
    const lines = [
      `--${boundary}`,
      `Content-Disposition: form-data; name="${quoted(part.name)}"${part.filename ? `; filename="${quoted(part.filename)}"` : ''}`,
      ...(type ? [`Content-Type: ${type}`] : []),
    ];
    chunks.push(encoder.encode(`${lines.join('\r\n')}\r\n\r\n`), content, encoder.encode('\r\n'));
  }
  chunks.push(encoder.encode(`--${boundary}--\r\n`));
  return { body: joined(chunks), contentType: `multipart/form-data; boundary=${boundary}` };
}

async function contentOf({ kind, data }: Part, encoder: TextEncoder): Promise<Uint8Array> {
  if (kind === 'file') return readFile(data ?? '');
  if (kind === 'base64') return fromBase64(data ?? '');
  return encoder.encode(data ?? '');
}

function fromBase64(text: string): Uint8Array {
  const binary = atob(text);
  const bytes = new Uint8Array(binary.length);
  for (let i = 0; i < binary.length; i++) bytes[i] = binary.charCodeAt(i);
  return bytes;
}

/** Told by the first bytes, since neither a picked picture's name nor its caller says it. */
function pictureType([first, second]: Uint8Array): string {
  if (first === 0xff && second === 0xd8) return 'image/jpeg';
  if (first === 0x89 && second === 0x50) return 'image/png';
  if (first === 0x47 && second === 0x49) return 'image/gif';
  if (first === 0x52 && second === 0x49) return 'image/webp';
  return 'application/octet-stream';
}

const ESCAPES: Record<string, string> = { '"': '%22', '\r': '%0D', '\n': '%0A' };
const quoted = (text: string) => text.replace(/["\r\n]/g, (char) => ESCAPES[char] ?? char);

function joined(chunks: readonly Uint8Array[]) {
  const all = new Uint8Array(chunks.reduce((length, chunk) => length + chunk.length, 0));
  let end = 0;
  for (const chunk of chunks) {
    all.set(chunk, end);
    end += chunk.length;
  }
  return all;
}

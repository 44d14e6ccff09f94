import type { Context } from 'hono';

/** What a request carried, whether it came as JSON or as a form. */
export interface Received {
  /** The JSON as it came; for a form its fields, those of the JSON part `req` among them. */
  body: unknown;
  files: Record<string, File[]>;
}

export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** Reads the body once, for the endpoint and for the list of the last calls alike. */
export async function receive(context: Context): Promise<Received> {
  const type = context.req.header('content-type') ?? '';
  if (['GET', 'HEAD'].includes(context.req.method)) return { body: {}, files: {} };
  if (!/^(multipart\/form-data|application\/x-www-form-urlencoded)/.test(type)) {
    const text = await context.req.text();
    try {
      return { body: text === '' ? {} : JSON.parse(text), files: {} };
    } catch {
      return { body: text, files: {} };
    }
  }
  const fields: Record<string, unknown> = {};
  const files: Record<string, File[]> = {};
  for (const [name, value] of await context.req.formData()) {
    if (name === 'req') Object.assign(fields, JSON.parse(typeof value === 'string' ? value : await value.text()));
    else if (typeof value === 'string') fields[name] = value;
    else files[name] = [...(files[name] ?? []), value];
  }
  return { body: fields, files };
}

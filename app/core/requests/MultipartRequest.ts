import { ApiRequest } from './ApiRequest';
import { HttpError } from './errors';
import type { HttpMethod } from './HttpRequest';
import { multipartBody, type Part } from './multipartBody';
import { type HttpResponse, isGoodStatus, parseBody, sharedTransfer } from './transfer';

export const ContentType = { Base64: 'base64', Json: 'json', File: 'file', PlainText: 'plainText' } as const;
export type ContentType = (typeof ContentType)[keyof typeof ContentType];

/** Pictures take their time on a slow network. */
const TIME_LIMIT = 120_000;

/** An upload to the main server. By convention its first part, "req", is the JSON text of all fields that are no files. */
export class MultipartRequest<Reply = unknown> extends ApiRequest<Reply> {
  readonly parts: Part[] = [];

  constructor(method: HttpMethod, relativeUrl: string, authRequired = false) {
    super(method, relativeUrl, authRequired);
  }

  /** `data` is Base64 text or a data address, JSON text, plain text, or the path of a local file, as `kind` says. */
  addPart(name: string, kind: ContentType, data: string | null, filename: string | null = null): void {
    switch (kind) {
      case ContentType.Json:
        this.parts.push({ name, kind, data: data ?? '', type: 'application/json' });
        return;
      case ContentType.PlainText:
        this.parts.push({ name, kind, data });
        return;
      case ContentType.Base64:
      case ContentType.File: {
        if (!filename) throw new Error('filename is required');
        const content = data ?? '';
        const isAddress = kind === ContentType.Base64 && content.startsWith('data:');
        const stripped = isAddress ? content.slice(content.indexOf(',') + 1) : content;
        this.parts.push({
          name,
          kind,
          data: kind === ContentType.File ? stripped.replace('file://', '') : stripped,
          filename,
        });
      }
    }
  }

  override async exec(): Promise<HttpResponse> {
    if (this.parts.length === 0) throw new Error('Only support multipart/formdata');
    const { body, contentType } = await multipartBody(this.parts);
    const headers = { ...this.headers, 'Content-Type': contentType };
    const hasPictures = this.parts.some(({ filename }) => filename);
    const { status, text } = await sharedTransfer(this.absoluteUri, {
      method: this.method,
      headers,
      body,
      isWrite: true,
      timeLimit: hasPictures ? TIME_LIMIT : undefined,
    });
    const data = parseBody(text);
    if (isGoodStatus(status) && data === text) throw new HttpError('unreadable reply', status, data);
    return { status, data };
  }
}

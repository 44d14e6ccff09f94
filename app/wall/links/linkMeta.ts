import { TwitchApi } from '../../core/app/TwitchApi';
import { getConfig } from '../../core/config';
import { HttpError } from '../../core/requests/errors';
import { HttpRequest } from '../../core/requests/HttpRequest';
import { fetchPage, readOpenGraph, readPageMeta } from '../../core/requests/openGraph';
import { attempt } from '../../core/utils/kinds';
import { findWebAddresses } from '../text/webAddresses';

/** What is known of a linked page: "title", "description", "image" and whatever else it tells. */
export interface LinkMeta {
  /** The address as it was found. */
  readonly url: string;
  readonly title?: string;
  readonly description?: string;
  readonly image?: string;
  readonly 'twitter:image'?: string;
  /** Of its picture, once an editor has loaded it. */
  readonly imageWidth?: number;
  readonly imageHeight?: number;
  readonly [name: string]: string | number | undefined;
}

interface Options {
  /** Pages may tell it in other tags than those for previews. */
  fallbackOnHTMLTags?: boolean;
}

/** Reads what each address in a text leads to. Null for a video that its service doesn't know; nothing after a failure. */
export async function extractMeta(text = '', options: Options = {}): Promise<(LinkMeta | null)[]> {
  const entries: (LinkMeta | null)[] = [];
  try {
    for (const { url } of findWebAddresses(text)) entries.push(await readLink(url, options));
    return entries;
  } catch {
    return [];
  }
}

async function readLink(url: string, options: Options): Promise<LinkMeta | null> {
  const { hostname, pathname } = new URL(url);
  if (isOf(hostname, 'youtube.com') || isOf(hostname, 'youtu.be')) return readYoutube(url).catch(() => null);
  const video = isOf(hostname, 'twitch.tv') && /^\/videos\/(\d+)/.exec(pathname)?.[1];
  // Twitch tells strangers less and less through its interface; its pages are open to everybody.
  if (video) return readTwitch(url, video).catch(() => readPage(url, options).catch(() => null));
  return readPage(url, options);
}

const isOf = (host: string, domain: string) => host === domain || host.endsWith(`.${domain}`);

class QueryYoutube extends HttpRequest<{ title: string; thumbnail_url: string }> {
  constructor(url: string) {
    super('get', getConfig().providers.youtube, '/oembed');
    this.addQueryMap({ url, format: 'json' });
  }
}

async function readYoutube(url: string): Promise<LinkMeta> {
  const { data } = await new QueryYoutube(url).exec();
  const { title, thumbnail_url: image } = data as { title: string; thumbnail_url: string };
  return { title, image, url };
}

async function readTwitch(url: string, id: string): Promise<LinkMeta> {
  const { data } = await new TwitchApi.QueryVideoMeta(id).exec();
  const [video] = (data as NonNullable<InstanceType<typeof TwitchApi.QueryVideoMeta>['reply']>).data;
  if (!video) throw new HttpError('no such video');
  const image = video.thumbnail_url.replace('%{width}', '480').replace('%{height}', '360');
  return { title: video.title, image, url };
}

async function readPage(url: string, { fallbackOnHTMLTags = true }: Options): Promise<LinkMeta> {
  try {
    const html = await fetchPage(url);
    const meta = fallbackOnHTMLTags ? readPageMeta(html) : readOpenGraph(html);
    return { ...meta, ...absolute(meta, url), url };
  } catch (error) {
    // It answered, but with nothing that can be read.
    if (error instanceof HttpError && error.status !== null) return { url };
    throw error;
  }
}

/** Pages may give their pictures by a path of their own. */
function absolute(meta: Readonly<Record<string, string | undefined>>, page: string): Record<string, string> {
  const links = Object.entries(meta).flatMap(([name, value]) => {
    if (!value || !/^(?:[\w.]+:)?image$/.test(name)) return [];
    const link = parseURL(value, page);
    return link ? [[name, link.href]] : [];
  });
  return Object.fromEntries(links);
}

const parseURL = (address: string, base?: string) => attempt((link: string) => new URL(link, base), address)?.value;

const WEB = 'www.';
const MOBILE = 'm.';

/** Where the videos of each service lie: its sub-hosts, its domain, and the path. */
const VIDEOS: readonly [hosts: readonly string[], domain: string, path: RegExp][] = [
  [[WEB, MOBILE], 'facebook.com', /^\/(?:[a-z\d]+\/videos\/\d|watch\/\?v=\d)/i],
  [[WEB, ''], 'youtube.com', /^\/watch\?(?:.*&)?v=[\w-]/],
  [[MOBILE], 'youtube.com', /^\/[\w-]/],
  [[''], 'youtu.be', /^\/[\w-]/],
  [[WEB, MOBILE], 'twitch.tv', /^\/videos\/\d/],
  [[''], 'vimeo.com', /^\/\d/],
  [[WEB], 'dailymotion.com', /^\/[a-z\d]/],
  [[WEB], 'metacafe.com', /^\/watch\/\d/],
  [[WEB], 'veoh.com', /^\/watch\/\d/],
];

/** Whether an address is that of a video that can be posted. */
export function isVideoSourceValid(address: string): boolean {
  const url = parseURL(/^https?:/i.test(address) ? address : `http://${address}`);
  if (!url) return false;
  const { hostname, pathname, search } = url;
  return VIDEOS.some(
    ([hosts, domain, path]) => hosts.some((host) => hostname === host + domain) && path.test(pathname + search),
  );
}

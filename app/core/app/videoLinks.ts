export interface VideoLink {
  platformCode: 'Youtube' | 'Twitch';
  videoID: string;
}

const YOUTUBE_PAGE = /(?:youtube\.com|youtu\.be|youtube)\//i;
const YOUTUBE_QUERY = /\?v=([\w-]{11})(?![\w-])/;
const YOUTUBE_PATH = /(?:youtube\.com|youtu\.be|youtube)\/(?:v\/|embed\/)?([\w-]{11})(?![\w-])/i;
const TWITCH = /twitch\.tv\/videos\/(\d{9,})/i;

/** The first YouTube video that the text links to, or else the first one on Twitch. */
export function findVideoLink(text: string): VideoLink | null {
  const youtube = findYoutubeVideo(text);
  if (youtube) return { platformCode: 'Youtube', videoID: youtube };
  const twitch = TWITCH.exec(text)?.[1];
  return twitch ? { platformCode: 'Twitch', videoID: twitch } : null;
}

export function findYoutubeVideo(text: string): string | undefined {
  for (const word of text.split(/\s+/)) {
    const page = word.search(YOUTUBE_PAGE);
    if (page < 0) continue;
    const id = (YOUTUBE_QUERY.exec(word.slice(page)) ?? YOUTUBE_PATH.exec(word))?.[1];
    if (id) return id;
  }
  return undefined;
}

export const hasTwitchVideo = (text: string) => TWITCH.test(text);

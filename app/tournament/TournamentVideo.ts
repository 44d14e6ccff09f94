import { readTime } from '../core/utils/dates';
import type { VideoJSON } from './VideoRequests';

/** A stream, a recording or a clip of a tournament. */
export class TournamentVideo {
  /** Lists tell their rows apart by it. */
  readonly id!: string;
  readonly title?: string | null;
  readonly uri!: string;
  readonly thumbnail?: string | null;
  readonly width?: number | null;
  readonly height?: number | null;
  readonly description?: string | null;
  readonly duration?: string | null;
  readonly viewCount?: number | null;
  readonly publishedAt!: Date | null;
  readonly type?: string | null;
  readonly provider?: string | null;

  constructor(fields: TournamentVideo) {
    Object.assign(this, fields);
  }

  static fromJSON(json: VideoJSON, id: string): TournamentVideo {
    return new TournamentVideo({
      id,
      title: json.title,
      uri: json.uri,
      thumbnail: json.thn_uri,
      width: json.width,
      height: json.height,
      description: json.descr,
      duration: json.duration,
      viewCount: json.view_count,
      publishedAt: json.published_at ? readTime(json.published_at) : null,
      type: json.video_type,
      provider: json.video_provider,
    });
  }
}

/** Servers write "PT1H2M3S" or "3h8m33s", as the video's own site does. Days aren't shown. */
export function durationFormating(text: string | null | undefined): string {
  if (!text || text === 'P0D') return '0:00:00';
  const parts = /(?:(\d+)h)?(?:(\d+)m)?(?:(\d+)s)?$/.exec(text.toLowerCase())?.slice(1) ?? [];
  return parts.map((part = '') => part.padStart(2, '0')).join(':');
}

/** 12,345 as "12.3 k". */
export function viewCountText(count: number | null | undefined): string {
  const value = count ?? 0;
  const step = value > 0 ? Math.min(4, Math.floor(Math.log10(value) / 3)) : 0;
  return `${(value / 1000 ** step).toFixed(1)} ${['', 'k', 'm', 'b', 't'][step]}`.trim();
}

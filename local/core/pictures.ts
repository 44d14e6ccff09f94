/** A picture as the servers describe it; its file is at the image server, at `uri`. */
export interface Picture {
  image_id: number;
  uri: string;
  md5: string;
  title: string;
  is_default: boolean;
}

/** A member, a team or a club as lists, posts and connections show it. */
export interface Avatar {
  type: 'member' | 'team' | 'club';
  id: number;
  url_key: string;
  name: string;
  is_enabled: boolean;
  is_vt_official: boolean;
  logo_image: Picture | null;
  border: Picture | null;
  level: number;
}

/**
 * A picture of the image server (local/images): the folder says what it shows, the name how it looks.
 * A name in the folder "missing" is described but has no file.
 */
export function picture(uri: string, isDefault = false): Picture {
  const sum = checksum(uri);
  return {
    image_id: 1000 + (sum % 900_000),
    uri: `${uri}.webp`,
    md5: sum.toString(16).padStart(8, '0').repeat(4),
    title: uri.split('/').at(-1) ?? uri,
    is_default: isDefault,
  };
}

/** The same number for the same text, everywhere and always. */
export function checksum(text: string): number {
  let sum = 2166136261;
  for (let at = 0; at < text.length; at += 1) sum = Math.imul(sum ^ text.charCodeAt(at), 16777619);
  sum = Math.imul(sum ^ (sum >>> 15), 2246822507);
  return (sum ^ (sum >>> 13)) >>> 0;
}

/** What the app sent can't be used: a developer's mistake, told in the answer's header beside the status. */
export const UNUSABLE_REQUEST = 'S9000';
/** The access token is missing, unknown or has expired. */
export const TOKEN_EXPIRED = 'M2003';

/** An answer whose header holds another status than "OK". Some of them come with a body. */
export class Refusal extends Error {
  constructor(
    readonly status: string,
    reason = '',
    readonly body: unknown = null,
  ) {
    super(reason || status);
  }
}

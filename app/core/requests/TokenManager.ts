import { UserStore } from '../stores/UserStore';
import type { ApiRequest } from './ApiRequest';

interface WaitingRequest {
  resume(): void;
  fail(failure: unknown): void;
}

/** Knows whether the access token is good, and holds the calls that wait while it is renewed. */
class TokenManagerClass {
  private _locked = false;
  private _requests: WaitingRequest[] = [];
  /** The token that the server called expired. Any token stored later is taken as good. */
  private expiredToken: string | null | undefined;

  getToken(): string | null {
    return UserStore.accessToken;
  }

  setToken(token: string | null): void {
    UserStore.updateAccessToken(token);
  }

  lock(): void {
    this._locked = true;
  }

  unlock(): void {
    this._locked = false;
  }

  isLocked(): boolean {
    return this._locked;
  }

  isPresent(): boolean {
    return !!this.getToken();
  }

  isExpired(): boolean {
    return this.expiredToken !== undefined && this.expiredToken === this.getToken();
  }

  setExpired(flag: boolean): void {
    this.expiredToken = flag ? this.getToken() : undefined;
  }

  isValid(): boolean {
    return this.isPresent() && !this.isExpired();
  }

  /** Completes with the request when the running renewal ends well, and fails as the renewal fails. */
  wait<R extends ApiRequest>(request: R): Promise<R> {
    return new Promise((resolve, fail) => {
      this._requests.push({ resume: () => resolve(request), fail });
    });
  }

  /** Releases the waiting calls in the order they came, or fails them all. */
  notify(failure: unknown = null): void {
    const waiting = this._requests;
    this._requests = [];
    for (const { resume, fail } of waiting) failure ? fail(failure) : resume();
  }
}

export const TokenManager = new TokenManagerClass();

import { randomUUID } from 'node:crypto';

/** One sign-in on one phone. All of its tokens end with it. */
export interface SignIn {
  userId: string;
  ended: boolean;
}

export interface Token {
  value: string;
  signIn: SignIn;
  /** The facility whose data the calls that name none are about. */
  facilityId?: string;
  issuedAt: number;
  replacedAt?: number;
}

const minute = 60_000;
const renewalAge = 10 * minute;
/** A replaced token still serves the requests that left with it, and the app when it takes a renewal back. */
const replacedTokenLife = 30 * minute;

export class Tokens {
  private readonly tokens = new Map<string, Token>();
  private readonly oneTimeTokens = new Map<string, Token>();

  constructor(private readonly now: () => number) {}

  issue(signIn: SignIn, facilityId?: string): Token {
    const token: Token = { value: randomUUID(), signIn, facilityId, issuedAt: this.now() };
    this.tokens.set(token.value, token);
    return token;
  }

  find(value: string | undefined): Token | undefined {
    const token = value ? this.tokens.get(value) : undefined;
    return token && this.isValid(token) ? token : undefined;
  }

  /** A new token in place of this one. One for another facility leaves the old one standing: the app may go back. */
  renew(token: Token, facilityId = token.facilityId): Token {
    if (facilityId === token.facilityId) token.replacedAt ??= this.now();
    return this.issue(token.signIn, facilityId);
  }

  /** Also a replaced one, each time: the reply with its successor may never have arrived. */
  isDueForRenewal(token: Token): boolean {
    return this.now() - token.issuedAt > renewalAge;
  }

  /** Opens a live connection. The app's own retries use it again, so it serves until the sign-in ends. */
  issueOneTime(token: Token): string {
    const value = randomUUID();
    this.oneTimeTokens.set(value, token);
    return value;
  }

  findOneTime(value: string | null): Token | undefined {
    const token = value ? this.oneTimeTokens.get(value) : undefined;
    return token && !token.signIn.ended ? token : undefined;
  }

  private isValid(token: Token): boolean {
    if (token.signIn.ended) return false;
    return token.replacedAt === undefined || this.now() - token.replacedAt < replacedTokenLife;
  }
}

import { noteConnection } from '@/services/connection';
import { LoggingService } from '@/services/LoggingService';
import { sessions } from '@/services/PlatformError';

import { ApiResponse } from './ApiResponse';
import { CacheService } from './CacheService';
import { HttpClient, type HttpHeaders, type HttpMethod, usualPatienceMsec } from './HttpClient';
import { SessionService } from './SessionService';
import { addQuery, encodePath, type PlatformUrl, type Query } from './url';

export interface RequestOptions {
  /** Serve the reply from the response cache, and keep it there. */
  cacheData?: boolean;
  /** Instead of the key made of address and body. */
  cacheKey?: string;
  cacheDataExpirationMsec?: number;
  headers?: HttpHeaders;
  /** How long to wait for the reply, instead of a minute. */
  patienceMsec?: number;
  /** The caller decides whether the reply's token becomes the session's. */
  leaveToken?: boolean;
}

const hour = 3_600_000;
export const cachedFor2Hours: RequestOptions = { cacheData: true, cacheDataExpirationMsec: 2 * hour };
export const cachedFor24Hours: RequestOptions = { cacheData: true, cacheDataExpirationMsec: 24 * hour };

export interface PlatformCall<Raw, Result> {
  /** Most calls are posts, also those that only ask. */
  method?: HttpMethod;
  url: PlatformUrl;
  query?: Query;
  /** Absent members are left out, null is sent. */
  body?: object;
  options?: RequestOptions;
  /** Runs only on data of a call without errors, also when they came from the cache. */
  mapper?: (raw: Raw) => Result;
}

export interface PlatformConfiguration {
  apiAppId: string;
  apiAppName: string;
  apiUrl: string;
  apiUrlMessenger: string;
  apiUrlCalendar: string;
  apiUrlWorkout: string;
  apiUrlCore: string;
  apiUrlBooking: string;
  culture: string;
  devicePlatform: string;
  appVersion: string;
  /** Runs once when a reply reports that the session has expired. */
  onSessionExpired?: () => void;
}

/** The cloud platform as every call sees it: where it is, who asks, and the one way to ask. */
class Platform {
  apiAppId = '';
  apiAppName = '';
  /** The general services: sign-in, and what lies behind a facility's address. */
  apiUrl = '';
  apiUrlCore = '';
  apiUrlCalendar = '';
  apiUrlBooking = '';
  apiUrlMessenger = '';
  apiUrlWorkout = '';
  /** Sent with every call. */
  culture = '';
  devicePlatform = '';
  appVersion = '';
  apiClientVersion = '';
  /** Set by the first reply that reports an expired session, until a call succeeds again. */
  isSessionExpired = false;
  onSessionExpired?: () => void;
  session = new SessionService();
  httpClient = new HttpClient({});
  private deadline = Infinity;

  configure(configuration: PlatformConfiguration, session: SessionService): void {
    Object.assign(this, configuration, { session });
    sessions.count++;
    this.isSessionExpired = false;
    this.apiClientVersion = [this.appVersion, this.apiAppName, this.devicePlatform].join(',');
    this.httpClient = new HttpClient({
      'X-KVAPPS-APPID': this.apiAppId,
      'X-KVAPPS-CLIENT': this.apiAppName,
      'X-KVAPPS-CLIENTVERSION': this.apiClientVersion,
    });
  }

  /** Whatever `work` asks for meanwhile is answered within that time or fails: all of it together, not each call. */
  async withinTime<Result>(msec: number, work: () => Promise<Result>): Promise<Result> {
    this.deadline = Date.now() + msec;
    try {
      return await work();
    } finally {
      this.deadline = Infinity;
    }
  }

  /** Every call takes this road. It never fails: an answer that the mapper can't read is none. */
  async request<Raw, Result = Raw>(call: PlatformCall<Raw, Result>): Promise<ApiResponse<Result>> {
    const { method = 'post', query, body = {}, options = {}, mapper } = call;
    const signsOut = call.url.endsWith('/Logout');
    const url = addQuery(call.url, { ...query, _c: this.culture || undefined });
    const { session } = this;
    const { tokenLine } = session;
    const { count } = sessions;

    const cacheKey = options.cacheData && (options.cacheKey || `${url}|${JSON.stringify(body)}`);
    const kept = cacheKey ? CacheService.get<string>(cacheKey) : undefined;
    const response = kept ? this.answerFromCache(kept) : await this.send(url, method, body, options);

    // Somebody else may be signed in by now
    if (count !== sessions.count) return ApiResponse.ofEndedSession();
    const isOwnToken = tokenLine === session.tokenLine && !signsOut;
    if (isOwnToken && response.isSessionExpired) await this.expireSession();
    else if (isOwnToken) {
      if (!kept && !response.hasErrors()) this.isSessionExpired = false;
      if (response.token && !options.leaveToken) await session.setToken(response.token);
    }

    if (response.hasErrors() || !response.data) return response as ApiResponse<Result>;
    if (cacheKey && !kept) {
      CacheService.set(cacheKey, JSON.stringify(response.data), options.cacheDataExpirationMsec);
    }
    if (!mapper) return response as ApiResponse<Result>;
    try {
      return Object.assign(response, { data: mapper(response.data as Raw) });
    } catch (error) {
      LoggingService.error(error);
      return ApiResponse.ofUnreadableAnswer();
    }
  }

  /** The cache keeps texts, so that every caller gets a record of its own. */
  private answerFromCache(kept: string): ApiResponse {
    return Object.assign(new ApiResponse(), { data: JSON.parse(kept) });
  }

  private async send(
    url: string,
    method: HttpMethod,
    body: object,
    { headers, patienceMsec = usualPatienceMsec }: RequestOptions,
  ): Promise<ApiResponse> {
    const { token } = this.session;
    const allHeaders = token ? { ...headers, Authorization: `Bearer ${token}` } : headers;
    const patience = Math.min(patienceMsec, this.deadline - Date.now());
    const response = ApiResponse.from(await this.httpClient.send(url, method, allHeaders, body, patience));
    noteConnection(!response.isOutcomeUnknown);
    return response;
  }

  private async expireSession(): Promise<void> {
    if (this.isSessionExpired) return;
    this.isSessionExpired = true;
    await this.session.clearToken();
    this.onSessionExpired?.();
  }
}

export const platform = new Platform();

/** Who is signed in, and where, as the calls name it; empty texts while nobody is. */
export const signedIn = {
  get facilityUrl() {
    return platform.session.facilityUrl ?? '';
  },
  get facilityId() {
    return platform.session.facilityId ?? '';
  },
  get userId() {
    return platform.session.user?.id ?? '';
  },
  get staffId() {
    return platform.session.staff?.staffId ?? '';
  },
};

const under =
  (base: () => string) =>
  (texts: TemplateStringsArray, ...values: (string | number)[]) =>
    (base() + encodePath(texts, ...values)) as PlatformUrl;

/**
 * The addresses of the platform, by service: url.core`/v2/pro/Group/${groupId}`. Every value in the template is
 * percent-encoded as one path segment; what belongs into the query goes into the call's `query`.
 */
export const url = {
  general: under(() => platform.apiUrl),
  /** The general services of the facility signed in to: its address comes first. */
  facility: under(() => platform.apiUrl + encodePath`/${signedIn.facilityUrl}`),
  core: under(() => platform.apiUrlCore),
  calendar: under(() => platform.apiUrlCalendar),
  booking: under(() => platform.apiUrlBooking),
  messenger: under(() => platform.apiUrlMessenger),
  workout: under(() => platform.apiUrlWorkout),
};

import { Platform } from 'react-native';

export type HttpMethod = 'get' | 'post' | 'put' | 'delete';
export type HttpHeaders = Record<string, string>;

export interface HttpResponse {
  isSuccessStatusCode: boolean;
  /** 0 when no reply was received. */
  statusCode: number;
  /** By lower-case names. */
  headers: HttpHeaders;
  /** Absent when the reply is empty or not JSON. */
  body?: unknown;
}

/** A connection that stalls would otherwise keep its screen loading for ever. */
export const usualPatienceMsec = 60_000;

export class HttpClient {
  constructor(readonly defaultHeaders: HttpHeaders) {}

  /** Never fails: without a complete reply the answer has the status 0. */
  async send(
    url: string,
    method: HttpMethod = 'get',
    headers: HttpHeaders = {},
    body: object = {},
    patienceMsec = usualPatienceMsec,
  ): Promise<HttpResponse> {
    const aborter = new AbortController();
    const timer = setTimeout(() => aborter.abort(), patienceMsec);
    try {
      const reply = await fetch(url, {
        method: method.toUpperCase(),
        headers: {
          'content-type': 'application/json',
          'Cache-Control': 'no-store',
          ...this.defaultHeaders,
          ...headers,
        },
        body: method === 'get' ? undefined : JSON.stringify(body),
        credentials: 'omit',
        // For browsers the header isn't enough; phones would write the time into each address
        cache: Platform.OS === 'web' ? 'no-store' : undefined,
        signal: aborter.signal,
      });
      const text = await reply.text();
      const content = parseJson(text);
      // The page of a guest network or of somebody's maintenance also comes with a good status
      const isForeign = content === undefined && text.trim() !== '';
      return {
        isSuccessStatusCode: reply.ok && !isForeign,
        statusCode: reply.status,
        headers: lowerCaseHeaders(reply.headers),
        body: content,
      };
    } catch {
      return { isSuccessStatusCode: false, statusCode: 0, headers: {} };
    } finally {
      clearTimeout(timer);
    }
  }
}

function lowerCaseHeaders(headers: Headers): HttpHeaders {
  const found: HttpHeaders = {};
  headers.forEach((value, name) => {
    found[name.toLowerCase()] = value;
  });
  return found;
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

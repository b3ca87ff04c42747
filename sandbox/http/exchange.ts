import type { IncomingMessage, ServerResponse } from 'node:http';

import { Fields, isRecord } from './Fields';
import { Refusal } from './Refusal';

/** Everything of the platform lies under it, so that a server of something else can carry it too. */
export const prefix = '/platform/';

/** Never fails, whatever was asked for. */
export const addressOf = (request: IncomingMessage) => new URL(`http://sandbox${request.url ?? '/'}`);

const largestBody = 25 * 1024 * 1024;

export async function readBytes(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > largestBody) {
      throw new Refusal({ type: 'Validation', errorMessage: 'The body is too large.' }, 413);
    }
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

export async function readBody(request: IncomingMessage): Promise<Fields> {
  const bytes = await readBytes(request);
  if (bytes.length === 0) return new Fields({});
  try {
    const body: unknown = JSON.parse(bytes.toString('utf8'));
    if (isRecord(body)) return new Fields(body);
  } catch {
    // Refused below, like any other body that is no record.
  }
  throw new Refusal({ type: 'Validation', errorMessage: 'The body is not a JSON object.' }, 400);
}

export function allowEveryOrigin(response: ServerResponse): void {
  response.setHeader('Access-Control-Allow-Origin', '*');
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE');
  response.setHeader(
    'Access-Control-Allow-Headers',
    'content-type, cache-control, authorization, x-kvapps-appid, x-kvapps-client, x-kvapps-clientversion, x-amz-server-side-encryption',
  );
  response.setHeader('Access-Control-Expose-Headers', 'authorization');
  response.setHeader('Access-Control-Max-Age', '600');
}

/** Addresses of the platform's own files are kept without a host: the app gets the one that it called. */
export function sendJson(
  request: IncomingMessage,
  response: ServerResponse,
  status: number,
  body: object,
): void {
  const origin = `http://${request.headers.host}`;
  const text = JSON.stringify(body, (_, value: unknown) =>
    typeof value === 'string' && value.startsWith(prefix) ? origin + value : value,
  );
  response.writeHead(status, { 'content-type': 'application/json; charset=utf-8' }).end(text);
}

export function sendFailure(request: IncomingMessage, response: ServerResponse, error: unknown): void {
  // The phone has gone: nobody waits for an answer.
  if (response.destroyed) return;
  if (!(error instanceof Refusal)) {
    console.error(`${request.method} ${request.url?.split('?')[0]} failed:`, error);
    sendJson(request, response, 500, { errorType: 'System', errorMessage: 'An error occurred.' });
  } else if (error.status === 200) {
    sendJson(request, response, 200, { errors: [error.details] });
  } else {
    const { type, errorMessage, field } = error.details;
    sendJson(request, response, error.status, { errorType: type, errorMessage, field });
  }
}

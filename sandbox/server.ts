import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Duplex } from 'node:stream';

import { availabilitiesArea } from './areas/availabilities';
import { calendarEventsArea } from './areas/calendarEvents';
import { classesArea } from './areas/classes';
import { contactsArea } from './areas/contacts';
import { servicesArea } from './areas/services';
import { openSessionArea, sessionArea } from './areas/session';
import { settingsArea } from './areas/settings';
import { staffArea } from './areas/staff';
import { tasksArea } from './areas/tasks';
import { Call } from './http/Call';
import { Fields, isRecord } from './http/Fields';
import { Refusal } from './http/Refusal';
import { Router } from './http/Router';
import { Tokens } from './http/Tokens';
import { createWorld, type Clock } from './world/World';

const prefix = '/platform/';

const router = new Router()
  .add(openSessionArea, { isOpen: true })
  .add(sessionArea)
  .add(settingsArea)
  .add(contactsArea)
  .add(staffArea)
  .add(tasksArea)
  .add(classesArea)
  .add(servicesArea)
  .add(calendarEventsArea)
  .add(availabilitiesArea);

export interface Sandbox {
  handleRequest(request: IncomingMessage, response: ServerResponse): void;
  handleUpgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void;
  close(): void;
}

/**
 * A stand-in platform with a fresh state of its own. Any HTTP server can mount it: it answers what lies under
 * `/platform/`, live connections included.
 */
export function createSandbox({ now = () => new Date() }: { now?: Clock } = {}): Sandbox {
  const world = createWorld(now);
  const tokens = new Tokens(() => now().getTime());

  async function answer(request: IncomingMessage, response: ServerResponse, url: URL) {
    const path = url.pathname.startsWith(prefix) ? url.pathname.slice(prefix.length) : '';
    const route = router.find(request.method ?? 'GET', path);
    if (!route)
      throw new Refusal({ type: 'NotFound', errorMessage: `No call ${request.method} ${url.pathname}` }, 404);

    const token = tokens.find(/^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1]);
    const body = await readBody(request);
    const call = new Call({
      world,
      tokens,
      token,
      params: route.params,
      query: Fields.fromQuery(url.searchParams),
      body,
    });
    if (!route.isOpen && call.token && tokens.isDueForRenewal(call.token)) {
      call.renewedToken = tokens.renew(call.token);
    }
    const data = route.answer(call) ?? true;
    if (call.renewedToken) response.setHeader('authorization', `Bearer ${call.renewedToken.value}`);
    send(response, 200, { data }, request);
  }

  return {
    handleRequest(request, response) {
      allowEveryOrigin(response);
      if (request.method === 'OPTIONS') {
        response.writeHead(204).end();
        return;
      }
      const url = new URL(request.url ?? '/', 'http://sandbox');
      answer(request, response, url).catch((error: unknown) => sendFailure(response, error, request));
    },
    handleUpgrade(_request, socket) {
      socket.destroy();
    },
    close() {},
  };
}

export interface RunningSandbox {
  /** The address to put before `/platform/…`, without a slash at its end. */
  url: string;
  close(): Promise<void>;
}

/** Starts the stand-in platform alone. Port 0 takes any free one. */
export async function startSandbox({
  port,
  host,
  now,
}: {
  port: number;
  host?: string;
  now?: Clock;
}): Promise<RunningSandbox> {
  const sandbox = createSandbox({ now });
  const server = createServer(sandbox.handleRequest);
  server.on('upgrade', sandbox.handleUpgrade);
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, host, resolve);
  });
  const { port: actualPort } = server.address() as AddressInfo;
  return {
    url: `http://${host ?? 'localhost'}:${actualPort}`,
    close: () =>
      new Promise((resolve) => {
        sandbox.close();
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}

async function readBody(request: IncomingMessage): Promise<Fields> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  if (chunks.length === 0) return new Fields({});
  try {
    const body: unknown = JSON.parse(Buffer.concat(chunks).toString('utf8'));
    if (isRecord(body)) return new Fields(body);
  } catch {
    // Refused below, like any other body that is no record.
  }
  throw new Refusal({ type: 'Validation', errorMessage: 'The body is not a JSON object.' }, 400);
}

function allowEveryOrigin(response: ServerResponse) {
  response.setHeader('Access-Control-Allow-Origin', '*');
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE');
  response.setHeader(
    'Access-Control-Allow-Headers',
    'content-type, cache-control, authorization, x-kvapps-appid, x-kvapps-client, x-kvapps-clientversion, x-amz-server-side-encryption',
  );
  response.setHeader('Access-Control-Expose-Headers', 'authorization');
  response.setHeader('Access-Control-Max-Age', '600');
}

/** Addresses of the platform's own pictures are kept without a host: the app gets the one that it called. */
function send(response: ServerResponse, status: number, body: object, request: IncomingMessage) {
  const origin = `http://${request.headers.host}`;
  const text = JSON.stringify(body, (_, value: unknown) =>
    typeof value === 'string' && value.startsWith(prefix) ? origin + value : value,
  );
  response.writeHead(status, { 'content-type': 'application/json; charset=utf-8' }).end(text);
}

function sendFailure(response: ServerResponse, error: unknown, request: IncomingMessage) {
  if (!(error instanceof Refusal)) {
    console.error(`${request.method} ${request.url} failed:`, error);
    send(response, 500, { errorType: 'System', errorMessage: 'An error occurred.' }, request);
    return;
  }
  if (error.status === 200) {
    send(response, 200, { errors: [error.details] }, request);
    return;
  }
  const { type, errorMessage, field } = error.details;
  send(response, error.status, { errorType: type, errorMessage, field }, request);
}

import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';

import { readBytes } from '../sandbox/http/exchange';
import { createSandbox, type Play } from '../sandbox/server';
import { settingsForSandbox, type SettingValues } from './buildSettings';

export interface AppSource {
  /** Answers a request for a file of the app; a page comes back as text so that it can be told its settings. */
  request(request: IncomingMessage, response: ServerResponse, sendPage: (html: string) => void): void;
  upgrade?(request: IncomingMessage, socket: Duplex, head: Buffer): void;
}

/** One address for the app and the stand-in platform: no page has to reach a second server. */
export function createFrontServer(app: AppSource, settings: SettingValues, play?: Play): Server {
  let sandbox = createSandbox(play);
  let isUsed = false;
  const isPlatform = (request: IncomingMessage) => request.url?.startsWith('/platform/') ?? false;

  /** Its records are made around the hour and the day of the place. */
  async function moveToBrowser(request: IncomingMessage) {
    const hasMoved = setTimeZone(String(await readBytes(request)));
    if (!hasMoved || isUsed) return;
    sandbox.close();
    sandbox = createSandbox(play);
  }

  const server = createServer((request, response) => {
    if (isPlatform(request)) {
      isUsed = true;
      sandbox.handleRequest(request, response);
      return;
    }
    if (request.url === timeZoneAddress) {
      moveToBrowser(request)
        .catch((error: unknown) => console.error('The facilities stay where they are:', error))
        .finally(() => response.writeHead(204).end());
      return;
    }
    app.request(request, response, (html) => {
      response.writeHead(200, { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' });
      response.end(withSettings(html, settingsForSandbox(`http://${request.headers.host}`, settings)));
    });
  });
  server.on('upgrade', (request, socket, head) => {
    if (isPlatform(request)) sandbox.handleUpgrade(request, socket, head);
    else if (app.upgrade) app.upgrade(request, socket, head);
    else socket.destroy();
  });
  server.on('close', () => sandbox.close());
  return server;
}

const timeZoneAddress = '/time-zone';

/**
 * The facilities lie where the browser is, wherever this machine stands: the platform tells most times by the clock on
 * the facility's wall. Gives whether that was another zone; one that does not exist is an error.
 */
function setTimeZone(name: string): boolean {
  const { timeZone } = new Intl.DateTimeFormat('en', { timeZone: name }).resolvedOptions();
  if (timeZone === new Intl.DateTimeFormat().resolvedOptions().timeZone) return false;
  process.env.TZ = timeZone;
  return true;
}

function withSettings(html: string, settings: Record<string, string>): string {
  const json = JSON.stringify(settings).replaceAll('<', '\\u003c');
  const tellTimeZone = `navigator.sendBeacon('${timeZoneAddress}', Intl.DateTimeFormat().resolvedOptions().timeZone)`;
  return html.replace(
    '<head>',
    () => `<head><script>window.__BUILD_SETTINGS__ = ${json}; ${tellTimeZone};</script>`,
  );
}

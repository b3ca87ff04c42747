import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';

import { createSandbox, type Play } from '../sandbox/server';
import { settingsForSandbox, type SettingValues } from './buildSettings';

export interface AppSource {
  /** Answers a request for a file of the app; a page comes back as text so that it can be told its settings. */
  request(request: IncomingMessage, response: ServerResponse, sendPage: (html: string) => void): void;
  upgrade?(request: IncomingMessage, socket: Duplex, head: Buffer): void;
}

/** One address for the app and the stand-in platform: no page has to reach a second server. */
export function createFrontServer(app: AppSource, settings: SettingValues, play?: Play): Server {
  const sandbox = createSandbox(play);
  const isPlatform = (request: IncomingMessage) => request.url?.startsWith('/platform/') ?? false;

  const server = createServer((request, response) => {
    if (isPlatform(request)) {
      sandbox.handleRequest(request, response);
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

function withSettings(html: string, settings: Record<string, string>): string {
  const json = JSON.stringify(settings).replaceAll('<', '\\u003c');
  return html.replace('<head>', () => `<head><script>window.__BUILD_SETTINGS__ = ${json};</script>`);
}

export function listen(server: Server, port: number, host?: string): Promise<number> {
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, () => {
      const address = server.address();
      resolve(typeof address === 'object' && address ? address.port : port);
    });
  });
}

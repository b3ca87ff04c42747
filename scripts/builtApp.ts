import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';

import type { AppSource } from './frontServer';
import { webBuildFolder } from './webBuild';

const contentTypes: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
};

/** An app as the bundler has written it into a folder. */
export const serveFolder = (folder: string): AppSource => ({
  request(request, response, sendPage) {
    const [pathname = '/'] = (request.url ?? '/').split('?');
    const file = path.join(folder, pathname);
    const isFile = file.startsWith(folder + path.sep) && existsSync(file) && statSync(file).isFile();
    if (!isFile || file.endsWith('.html')) {
      sendPage(readFileSync(path.join(folder, 'index.html'), 'utf8'));
      return;
    }
    response.writeHead(200, {
      'content-type': contentTypes[path.extname(file)] ?? 'application/octet-stream',
      // Every built file carries a hash of its contents in its name.
      'cache-control': 'public, max-age=31536000, immutable',
    });
    createReadStream(file).pipe(response);
  },
});

/** The app as `ensureWebBuild` made it. */
export const builtApp = serveFolder(webBuildFolder);

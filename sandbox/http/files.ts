import type { IncomingMessage, ServerResponse } from 'node:http';

import { findPicture } from '../pictures/pictureFiles';
import { readBytes } from './exchange';
import type { Uploads } from './Uploads';

/** Pictures and uploads: bytes, not records, and open to everybody who has the address. False for anything else. */
export async function answerFile(
  uploads: Uploads,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<boolean> {
  if (request.method === 'PUT' && path.startsWith('uploads/')) {
    const bytes = await readBytes(request);
    // The address is signed for a file that is kept encrypted.
    const isSaved = request.headers['x-amz-server-side-encryption'] === 'AES256' && uploads.save(path, bytes);
    response.writeHead(isSaved ? 200 : 403).end();
    return true;
  }
  const picture = findPicture(path);
  const upload = uploads.find(path);
  const bytes = picture ?? upload?.bytes;
  if (request.method !== 'GET' || !bytes) return false;
  response
    .writeHead(200, { 'content-type': upload?.type ?? 'image/png', 'cache-control': 'public, max-age=86400' })
    .end(bytes);
  return true;
}

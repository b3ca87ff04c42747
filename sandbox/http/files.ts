import type { IncomingMessage, ServerResponse } from 'node:http';

import { findPicture, findVideo } from '../pictures/pictureFiles';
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
  const upload = uploads.find(path);
  const video = findVideo(path);
  const bytes = findPicture(path) ?? video ?? upload?.bytes;
  if (request.method !== 'GET' || !bytes) return false;
  const type = upload?.type ?? (video ? 'video/mp4' : 'image/png');
  sendBytes(request, response, bytes, type);
  return true;
}

/** All of a file, or the part that a player asks for when somebody seeks in it. */
function sendBytes(request: IncomingMessage, response: ServerResponse, bytes: Buffer, type: string): void {
  const headers = {
    'content-type': type,
    'cache-control': 'public, max-age=86400',
    'accept-ranges': 'bytes',
  };
  const range = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '');
  if (!range) {
    response.writeHead(200, headers).end(bytes);
    return;
  }
  const start = Number(range[1]);
  const end = Math.min(range[2] ? Number(range[2]) : Infinity, bytes.length - 1);
  const place = { 'content-range': `bytes ${start > end ? '*' : `${start}-${end}`}/${bytes.length}` };
  response.writeHead(start > end ? 416 : 206, { ...headers, ...place }).end(bytes.subarray(start, end + 1));
}

import { randomUUID } from 'node:crypto';

interface Upload {
  type: string;
  bytes?: Buffer;
}

/** Files that phones put up under addresses made for them: one file each, there for everybody afterwards. */
export class Uploads {
  private readonly uploads = new Map<string, Upload>();

  createAddress(fileName: string): string {
    const path = `uploads/${randomUUID()}/${encodeURIComponent(fileName)}`;
    this.uploads.set(path, { type: /\.png$/i.test(fileName) ? 'image/png' : 'image/jpeg' });
    return `/platform/${path}`;
  }

  save(path: string, bytes: Buffer): boolean {
    const upload = this.uploads.get(path);
    if (!upload || upload.bytes) return false;
    upload.bytes = bytes;
    return true;
  }

  find(path: string): Upload | undefined {
    return this.uploads.get(path);
  }
}

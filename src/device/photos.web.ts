import type { PermissionState } from './permission';
import type { PhonePhotos, PhotoSource } from './photos';

const quality = 0.9;

/**
 * A browser asks nobody before it lets the user choose a file. To see what a phone does, an item of the page's local
 * storage can hold a `PermissionState`: "phone:cameraPermission" or "phone:libraryPermission".
 */
const readPermission = (source: PhotoSource) =>
  (localStorage.getItem(`phone:${source}Permission`) ?? 'granted') as PermissionState;

/** The browser's own file chooser; on a phone it opens the camera where that is asked for. */
function chooseFile(source: PhotoSource): Promise<File | undefined> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  if (source === 'camera') input.capture = 'environment';
  return new Promise((resolve) => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  });
}

const open = async (uri: string) => createImageBitmap(await (await fetch(uri)).blob());

export const phonePhotos: PhonePhotos = {
  getPermission: async (source) => readPermission(source),
  requestPermission: async (source) => readPermission(source),

  async pick(source) {
    const file = await chooseFile(source);
    if (!file) return undefined;
    const { width, height } = await createImageBitmap(file);
    return { uri: URL.createObjectURL(file), name: file.name, width, height };
  },

  async resize(uri, { width, height }) {
    const canvas = document.createElement('canvas');
    Object.assign(canvas, { width, height });
    const paper = canvas.getContext('2d')!;
    // Without it, what is transparent would turn black
    paper.fillStyle = '#fff';
    paper.fillRect(0, 0, width, height);
    paper.drawImage(await open(uri), 0, 0, width, height);
    const blob = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
    if (!blob) throw new Error('The browser makes no JPEG');
    return { uri: URL.createObjectURL(blob), width, height, size: blob.size };
  },

  discard: (uri) => URL.revokeObjectURL(uri),
};

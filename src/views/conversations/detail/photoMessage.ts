import {
  phonePhotos,
  type PhotoFile,
  type PhotoSize,
  type PhotoSource,
  type PickedPhoto,
} from '@/device/photos';
import { texts } from '@/i18n/texts';
import { getId, openAppSettings } from '@/services/CommonUtils';
import { type ConversationAttachment, messengerAttachmentTypes } from '@/services/domain/messaging';
import { t } from '@/services/I18nService';
import { InfrastructureUtils } from '@/services/InfrastructureUtils';
import { NotificationService } from '@/services/notifications/NotificationService';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

const pictureBox = { width: 1920, height: 1080 };
export const thumbnailBox = { width: 200, height: 200 };

/** Asks for the permission where it is needed; once it is refused for good, only the phone's settings can give it. */
export async function pickPhoto(source: PhotoSource): Promise<PickedPhoto | undefined> {
  let permission = await phonePhotos.getPermission(source);
  if (permission === 'denied') permission = await phonePhotos.requestPermission(source);
  // Who has just said no is not asked again by the camera itself
  if (permission === 'denied') return undefined;
  if (permission !== 'blocked') return phonePhotos.pick(source);

  const reason = t(source === 'camera' ? texts.explainCameraPermission : texts.explainPhotosPermission);
  NotificationService.showAlertPrompt(
    t(texts.permissionRequired),
    reason,
    t(texts.goToSettings),
    () => void openAppSettings(),
  );
  return undefined;
}

/** What stands for the photo as long as only this phone has it. */
export const toAttachment = ({ uri, width, height }: PickedPhoto): ConversationAttachment => ({
  type: messengerAttachmentTypes.image,
  url: uri,
  previewUrl: uri,
  width,
  height,
  size: 0,
});

/** Puts the photo up for those who take part, with a thumbnail. No file of it is left behind, whatever happens. */
export async function uploadPhoto(
  conversationId: string,
  photo: PickedPhoto,
): Promise<ConversationAttachment> {
  const files: PhotoFile[] = [];
  try {
    for (const box of [pictureBox, thumbnailBox])
      files.push(await phonePhotos.resize(photo.uri, fitInto(photo, box)));
    const name = getBaseName(photo);
    const names = [`${name}.jpg`, `${name}_thumb.jpg`].map(encodeURIComponent);
    const addresses = dataOf(await RepositoryService.getUploadResourcesUrl(conversationId, names)) ?? [];
    await Promise.all(files.map((file, index) => putUp(file, addresses[index])));

    const [{ width, height, size }] = files as [PhotoFile];
    const [url, previewUrl] = addresses as [string, string];
    return { type: messengerAttachmentTypes.image, url, previewUrl, width, height, size };
  } finally {
    files.forEach(({ uri }) => phonePhotos.discard(uri));
  }
}

async function putUp({ uri }: PhotoFile, address: string | undefined): Promise<void> {
  const { status } = address
    ? await InfrastructureUtils.uploadToCdn(address, uri.replace(/^file:\/\//, ''))
    : {};
  if (status !== 200) throw new Error('The photo could not be put up');
}

/** A photo that fits keeps its size. */
export function fitInto({ width, height }: PhotoSize, box: PhotoSize): PhotoSize {
  if (width <= box.width && height <= box.height) return { width, height };
  const fitting = InfrastructureUtils.getResizedImageSize(width, height, box.width, box.height);
  return { width: toPixels(fitting.width), height: toPixels(fitting.height) };
}

/** Rounded down, but for what only the division has taken away. */
const toPixels = (length: number) => Math.max(1, Math.floor(length + 1e-6));

/** The name comes from outside: only its last piece counts, and it is no path and no hidden file. */
export function getBaseName({ name, uri }: Pick<PickedPhoto, 'name' | 'uri'>): string {
  const file = (name ?? uri).split(/[\\/]/).at(-1) ?? '';
  return file.replace(/^\.+/, '').replace(/\.[^.]*$/, '') || getId();
}

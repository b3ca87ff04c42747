import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import { Platform } from 'react-native';

import { type PermissionState, toPermissionState } from './permission';

export type PhotoSource = 'camera' | 'library';

/** In pixels. */
export interface PhotoSize {
  width: number;
  height: number;
}

export interface PickedPhoto extends PhotoSize {
  uri: string;
  /** As its maker named it; anything may stand there. */
  name?: string;
}

/** A JPEG file of our own, to be discarded once it is not needed any more. */
export interface PhotoFile extends PhotoSize {
  uri: string;
  /** In bytes. */
  size: number;
}

export interface PhonePhotos {
  getPermission: (source: PhotoSource) => Promise<PermissionState>;
  requestPermission: (source: PhotoSource) => Promise<PermissionState>;
  /** Lets the user take or choose one photo; gives none when they don't. */
  pick: (source: PhotoSource) => Promise<PickedPhoto | undefined>;
  resize: (uri: string, size: PhotoSize) => Promise<PhotoFile>;
  discard: (uri: string) => void;
}

const quality = 0.9;

const sources = {
  camera: {
    getPermission: ImagePicker.getCameraPermissionsAsync,
    requestPermission: ImagePicker.requestCameraPermissionsAsync,
    pick: ImagePicker.launchCameraAsync,
  },
  library: {
    getPermission: ImagePicker.getMediaLibraryPermissionsAsync,
    requestPermission: ImagePicker.requestMediaLibraryPermissionsAsync,
    pick: ImagePicker.launchImageLibraryAsync,
  },
};

/** Android's library shows itself to everybody: the app only gets what was chosen. */
const isOpen = (source: PhotoSource) => source === 'library' && Platform.OS === 'android';

export const phonePhotos: PhonePhotos = {
  getPermission: async (source) =>
    isOpen(source) ? 'granted' : toPermissionState(await sources[source].getPermission()),

  requestPermission: async (source) =>
    isOpen(source) ? 'granted' : toPermissionState(await sources[source].requestPermission()),

  async pick(source) {
    const { assets } = await sources[source].pick({ mediaTypes: 'images' });
    const [photo] = assets ?? [];
    if (!photo) return undefined;
    // Only once it is drawn upright is it known which side is the longer one
    const { width, height } = await ImageManipulator.manipulate(photo.uri).renderAsync();
    return { uri: photo.uri, name: photo.fileName ?? undefined, width, height };
  },

  async resize(uri, size) {
    const image = await ImageManipulator.manipulate(uri).resize(size).renderAsync();
    const file = await image.saveAsync({ compress: quality, format: SaveFormat.JPEG });
    return { uri: file.uri, width: file.width, height: file.height, size: new File(file.uri).size ?? 0 };
  },

  discard(uri) {
    const file = new File(uri);
    if (file.exists) file.delete();
  },
};

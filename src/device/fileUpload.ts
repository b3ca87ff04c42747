import { File, UploadType } from 'expo-file-system';

/** Sends the bytes of a local file with a PUT request; gives the status of the reply. */
export async function putFile(url: string, path: string, headers: Record<string, string>): Promise<number> {
  const file = new File(path.startsWith('/') ? `file://${path}` : path);
  const { status } = await file.upload(url, {
    httpMethod: 'PUT',
    uploadType: UploadType.BINARY_CONTENT,
    headers,
    // A background session of an iPhone waits for the connection to come back, without end
    sessionType: 'foreground',
  });
  return status;
}

import { DeviceService } from '@/services/DeviceService';

const appName = 'Kelvora for Professionals';

/** The same in every language of the app: one mailbox receives them all. */
export const feedbackSubject = `${appName} user feedback`;

/** What was typed, and below it the phone and the app that it is about. */
export function writeFeedback(text: string): string {
  const system = `${DeviceService.getPlaform()} ${DeviceService.getSystemVersion()}`;
  const app = `${appName} ${DeviceService.getAppVersion()}`;
  return `${text}\n\n${system},\n      ${app}, ${DeviceService.getDeviceBrandAndModel()}`;
}

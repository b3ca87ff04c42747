import type { IconDrawing } from '@/assets/icons/IconDrawing';
import { type AlertButton, showAlert } from '@/device/alert';
import { texts } from '@/i18n/texts';

import { getId } from './CommonUtils';
import { t } from './I18nService';
import { LoggingService } from './LoggingService';
import { isOfEndedSession, isOutcomeUnknown, PlatformError, RecordGone } from './PlatformError';

/** One in-app notice. */
export interface BannerNotificationItem {
  id: string;
  title: string;
  variant?: 'default' | 'success' | 'error';
  Icon?: IconDrawing;
  /** On unless set to false: then the notice stays until it is tapped. */
  autoHide?: boolean;
  cta?: { label: string; action?: () => void };
}

/** What draws the notices. */
export interface BannerHost {
  addNotification: (item: BannerNotificationItem) => void;
  /** Nothing happens where it has gone already. */
  removeNotification?: (id: string) => void;
}

let bannerHost: BannerHost | null | undefined;

/** Names the host that draws the notices from now on; without one they are dropped. */
export function registerAlert(host: BannerHost | null | undefined): void {
  bannerHost = host;
}

/** Takes a notice back, once what it was about is over. */
type TakeBack = () => void;

function show(item: Omit<BannerNotificationItem, 'id'>): TakeBack {
  const id = getId();
  bannerHost?.addNotification({ id, ...item });
  return () => bannerHost?.removeNotification?.(id);
}

export function showError(title: string): void {
  show({ title, variant: 'error' });
}

/** What the user is told of anything that failed: the platform's own words where it has some. */
export function explainFailure(error: unknown): string {
  if (error instanceof PlatformError && error.message) return error.message;
  LoggingService.error(error);
  return t(texts.errorOccurredTryAgain);
}

/** The same of something that was to be saved: without an answer, it may have been. */
export const explainFailedSave = (error: unknown): string =>
  isOutcomeUnknown(error) ? t(texts.outcomeUnknown) : explainFailure(error);

export function showFailedSave(error: unknown): void {
  if (concernsUser(error)) showError(explainFailedSave(error));
}

/** The one way to tell the user that something failed. */
export const showFailure = (error: unknown): TakeBack => tell(error, explainFailure);

/** Where the platform's own words would not help: they may name what the user has never heard of. */
export function showGeneralFailure(error: unknown): TakeBack {
  LoggingService.error(error);
  return tell(error, () => (error instanceof RecordGone ? error.message : t(texts.errorOccurredTryAgain)));
}

/** As long as a save is being looked for, the user hears that nobody knows; then of a failure, if it is one. */
function tell(error: unknown, explain: (error: unknown) => string): TakeBack {
  if (!concernsUser(error)) return () => {};
  const isSaved = error instanceof PlatformError && error.isSavedAfterAll;
  const showIt = () => show({ title: explain(error), variant: 'error' });
  if (!isSaved) return showIt();

  let takeBack = show({ title: t(texts.outcomeUnknown), variant: 'error' });
  let isOver = false;
  void isSaved.then((answer) => {
    if (answer === undefined || isOver) return;
    takeBack();
    if (!answer) takeBack = showIt();
  });
  return () => {
    isOver = true;
    takeBack();
  };
}

/** Whoever has signed out need not hear of what they had begun. */
export const concernsUser = (error: unknown) => !isOfEndedSession(error);

export function showErrorImmediately(title: string): void {
  showError(title);
}

/** The notice stays until it is tapped. */
export function showErrorSticky(title: string): void {
  show({ title, variant: 'error', autoHide: false });
}

export function showSuccess(title: string): void {
  show({ title, variant: 'success' });
}

export function showInfo(title: string, Icon?: IconDrawing): void {
  show({ title, Icon });
}

export function showGenericAlert(title: string, message: string, buttons: AlertButton[]): void {
  showAlert(title, message, buttons);
}

/** A system alert with "Cancel" and one action. */
export function showAlertPrompt(
  title: string,
  message: string,
  actionText: string,
  onAction: () => void,
  onCancel?: () => void,
): void {
  showAlert(title, message, [
    { text: t(texts.cancel), style: 'cancel', onPress: onCancel },
    { text: actionText, onPress: onAction },
  ]);
}

export const showConfirmAlert = showAlertPrompt;

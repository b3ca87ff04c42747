import type { ReactNode } from 'react';

import type { HeaderProps } from '@/components/page/Header';
import { Page } from '@/components/page/Page';
import { ComponentError } from '@/components/status/ComponentError';
import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

interface ScreenBoundaryProps extends Pick<HeaderProps, 'showBackButton' | 'modal'> {
  children: ReactNode;
}

/** A screen that can't be drawn leaves a way back and another try; the app around it lives. */
export function ScreenBoundary({ children, ...header }: ScreenBoundaryProps) {
  return (
    <ErrorBoundary
      renderFallback={(tryAgain) => (
        <Page {...header}>
          <ComponentError text={t(texts.errorOccurredTryAgain)} onRetry={tryAgain} />
        </Page>
      )}
    >
      {children}
    </ErrorBoundary>
  );
}

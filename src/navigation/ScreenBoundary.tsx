import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Header, type HeaderProps } from '@/components/page/Header';
import { ComponentError } from '@/components/status/ComponentError';
import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';

interface ScreenBoundaryProps extends Pick<HeaderProps, 'showBackButton' | 'modal'> {
  children: ReactNode;
}

/** A screen that can't be drawn leaves a way back and another try; the app around it lives. */
export function ScreenBoundary({ showBackButton = true, modal, children }: ScreenBoundaryProps) {
  return (
    <ErrorBoundary
      renderFallback={(tryAgain) => (
        <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
          <Header showBackButton={showBackButton} modal={modal} />
          <ComponentError text={t(texts.errorOccurredTryAgain)} onRetry={tryAgain} />
        </View>
      )}
    >
      {children}
    </ErrorBoundary>
  );
}

import { type ComponentType, createElement, Suspense, use } from 'react';
import { View } from 'react-native';

import { Header } from '@/components/page/Header';
import { CircularLoader } from '@/components/status/CircularLoader';
import { LayoutStyles } from '@/components/theme/LayoutStyles';

/** A screen whose code is loaded when it is first opened. Where that fails, the next try asks for it again. */
export function screenOnDemand<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
): ComponentType<Props> {
  let loading: Promise<ComponentType<Props>> | undefined;
  function askAgain(error: unknown): never {
    loading = undefined;
    throw error;
  }

  function Loaded(props: Props) {
    loading ??= load().catch(askAgain);
    return createElement(use(loading), props);
  }
  return function ScreenOnDemand(props: Props) {
    return (
      <Suspense fallback={<Loading />}>
        <Loaded {...props} />
      </Suspense>
    );
  };
}

const Loading = () => (
  <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundDefault]}>
    <Header showBackButton />
    <View style={[LayoutStyles.fullflex, LayoutStyles.contentCenter]}>
      <CircularLoader />
    </View>
  </View>
);

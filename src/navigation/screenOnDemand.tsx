import { type ComponentType, createElement, type ReactNode, Suspense, use } from 'react';

import { Page } from '@/components/page/Page';
import { PageLoader } from '@/components/status/PageLoader';

export type ScreenOnDemand<Props> = ((props: Props) => ReactNode) & {
  /** Loads it ahead, for whoever is about to open it: then it is there with the tap. */
  prepare: () => void;
};

/** A screen whose code is loaded when it is first opened. Where that fails, the next try asks for it again. */
export function screenOnDemand<Name extends string, Props extends object>(
  name: Name,
  load: () => Promise<Record<Name, ComponentType<Props>>>,
  fallback: ReactNode = <Loading />,
): ScreenOnDemand<Props> {
  let screen: ComponentType<Props> | undefined;
  let loading: Promise<ComponentType<Props>> | undefined;
  const start = () =>
    (loading ??= load().then(
      (file) => (screen = file[name]),
      (error) => {
        loading = undefined;
        throw error;
      },
    ));

  const Loaded = (props: Props) => createElement(screen ?? use(start()), props);
  const Screen = (props: Props) => (
    <Suspense fallback={fallback}>
      <Loaded {...props} />
    </Suspense>
  );
  return Object.assign(Screen, {
    // Nobody waits yet: a failure is told when the screen is opened
    prepare: () => void start().catch(() => {}),
  });
}

const Loading = () => (
  <Page>
    <PageLoader />
  </Page>
);

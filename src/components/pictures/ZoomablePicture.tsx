import { Image } from 'expo-image';
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { fitContainer, ResumableZoom } from 'react-native-zoom-toolkit';

import { CircularLoader } from '../status/CircularLoader';
import { LayoutStyles } from '../theme/LayoutStyles';

export interface ZoomablePictureProps {
  source: string;
  label: string;
}

/** A picture as large as the window, which two fingers or a double tap enlarge. */
export function ZoomablePicture({ source, label }: ZoomablePictureProps) {
  const window = useWindowDimensions();
  const [ratio, setRatio] = useState(1);
  const [isLoading, setIsLoading] = useState(true);

  return (
    // It may stand in a modal, which has no gestures of its own
    <GestureHandlerRootView style={LayoutStyles.fullflex}>
      <ResumableZoom>
        <Image
          source={source}
          accessible
          accessibilityLabel={label}
          contentFit="contain"
          onLoad={({ source: { width, height } }) => setRatio(width / height)}
          onLoadEnd={() => setIsLoading(false)}
          style={fitContainer(ratio, window)}
        />
      </ResumableZoom>
      {isLoading && (
        <View style={[LayoutStyles.absoluteFull, LayoutStyles.contentCenter, { pointerEvents: 'none' }]}>
          <CircularLoader />
        </View>
      )}
    </GestureHandlerRootView>
  );
}

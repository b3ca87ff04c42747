/*
 * Shows a picture fitted to its place, and at each tap switches between that size and three times
 * as much, which the browser then scrolls. A loader lies over it, letting taps through, until the
 * picture has loaded or failed.
 */
import { type CSSProperties, useState } from 'react';
import { View } from 'react-native';

import { CircularLoader } from '../status/CircularLoader';
import { LayoutStyles } from '../theme/LayoutStyles';
import type { ZoomablePictureProps } from './ZoomablePicture';

const enlargement = 3;

/** A tap enlarges it around the place that was tapped; then it scrolls. */
export function ZoomablePicture({ source, label }: ZoomablePictureProps) {
  const [isLarge, setIsLarge] = useState(false);
  const [isLoading, setIsLoading] = useState(true);
  const side = `${100 * (isLarge ? enlargement : 1)}%`;

  return (
    <View style={LayoutStyles.fullflex}>
      <div style={scroller}>
        <img
          src={source}
          alt={label}
          onLoad={() => setIsLoading(false)}
          onError={() => setIsLoading(false)}
          onClick={({ currentTarget, clientX, clientY }) => {
            const ground = currentTarget.parentElement!;
            setIsLarge(!isLarge);
            // Waits a frame, since there is nothing to scroll until the larger picture is laid
            // out. A point tapped at 100 then lies at 300, so scrolling by 200 brings it back
            // under the pointer, given that the scroller starts at the window's corner.
            requestAnimationFrame(() =>
              ground.scrollTo(clientX * (enlargement - 1), clientY * (enlargement - 1)),
            );
          }}
          style={{
            width: side,
            height: side,
            objectFit: 'contain',
            display: 'block',
            cursor: isLarge ? 'zoom-out' : 'zoom-in',
          }}
        />
      </div>
      {isLoading && (
        <View style={[LayoutStyles.absoluteFull, LayoutStyles.contentCenter, { pointerEvents: 'none' }]}>
          <CircularLoader />
        </View>
      )}
    </View>
  );
}

const scroller: CSSProperties = { position: 'absolute', inset: 0, overflow: 'auto' };

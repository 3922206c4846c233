import { type CSSProperties, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isPictureAddress } from './isPictureAddress';
import type { PictureProps } from './Picture';
import { useAttempts } from './useAttempts';

const STYLE: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };

/** A picture from the web. It is fetched when it comes into sight, and its server is not told who asks. */
export const Picture = ({
  uri,
  accessibilityLabel = '',
  recyclingKey,
  placeholder,
  contentFit = 'cover',
  onLoad,
  testID,
  style,
}: PictureProps) => {
  const [loadedUri, setLoadedUri] = useState<string>();
  const { attempt, onError } = useAttempts(uri);
  const isLoaded = loadedUri === uri;
  return (
    <View testID={testID} style={[styles.frame, style]}>
      {!isLoaded && placeholder}
      {isPictureAddress(uri) && (
        <img
          // A browser would show the last picture until the next one is there.
          key={`${recyclingKey} ${uri} ${attempt}`}
          src={uri}
          alt={accessibilityLabel}
          loading="lazy"
          decoding="async"
          referrerPolicy="no-referrer"
          draggable={false}
          onError={onError}
          onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) => {
            setLoadedUri(uri);
            onLoad?.({ width: naturalWidth, height: naturalHeight });
          }}
          // A browser marks a picture that it could not get.
          style={{ ...STYLE, objectFit: contentFit, opacity: isLoaded ? 1 : 0 }}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });

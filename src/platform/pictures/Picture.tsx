import { Image } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { isPictureAddress } from './isPictureAddress';
import { useAttempts } from './useAttempts';

export type PictureProps = {
  uri: string | undefined;
  /** What the picture shows. Screen readers pass over one without it. */
  accessibilityLabel?: string;
  /** Of the row, in a list that reuses its rows: the picture of the last one then never shows in the next. */
  recyclingKey?: string;
  /** Fills the place until the picture is there, and for good if it never comes. */
  placeholder?: ReactNode;
  contentFit?: 'cover' | 'contain' | 'fill';
  /** The picture has come, and is this large. */
  onLoad?: (size: { width: number; height: number }) => void;
  testID?: string;
  /** Has to give it a size. */
  style?: StyleProp<ViewStyle>;
};

/** A picture from the web. Phones keep it, so that it is there without a connection. */
export const Picture = ({
  uri,
  accessibilityLabel,
  recyclingKey,
  placeholder,
  contentFit = 'cover',
  onLoad,
  testID,
  style,
}: PictureProps) => {
  const [loadedUri, setLoadedUri] = useState<string>();
  const { attempt, onError } = useAttempts(uri);
  return (
    <View
      testID={testID}
      accessible={!!accessibilityLabel}
      accessibilityRole="image"
      accessibilityLabel={accessibilityLabel}
      style={[styles.frame, style]}
    >
      {loadedUri !== uri && placeholder}
      {isPictureAddress(uri) && (
        <Image
          key={attempt}
          source={uri}
          recyclingKey={recyclingKey}
          contentFit={contentFit}
          cachePolicy="memory-disk"
          accessible={false}
          onError={onError}
          onLoad={({ source: { width, height } }) => {
            setLoadedUri(uri);
            onLoad?.({ width, height });
          }}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });

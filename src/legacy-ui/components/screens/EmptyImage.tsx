import type { ComponentType } from 'react';
import { View } from 'react-native';
import type { IllustrationProps } from '#/legacy-ui/illustrations/Illustration';
import { useTheme } from '#/legacy-ui/theme/useTheme';

export type EmptyImageProps = {
  /** An illustration. */
  Image?: ComponentType<IllustrationProps>;
  /** Its properties. A width and a height among them replace its size. */
  imageStyle?: IllustrationProps;
};

/** The picture of an empty state, or a grey square in its place. */
export const EmptyImage = ({
  Image,
  imageStyle,
  size,
  testID,
}: EmptyImageProps & { size: number; testID?: string }) => {
  const { common } = useTheme().theme.colors;
  return Image ? (
    <Image testID={testID} width={size} height={size} {...imageStyle} />
  ) : (
    <View style={{ width: size, height: size, backgroundColor: common.lightGrey }} />
  );
};

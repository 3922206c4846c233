/*
 * Shows the picture shared by the empty states, in the variant that suits the theme. It is hidden
 * from screen readers, as it says nothing in words.
 */
import { Image } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';

const SIZE = { width: 64, height: 64 };

export const EmptyPictureView = ({ testID }: { testID: string }) => {
  const { FilterEmptyDark, FilterEmptyLight } = illustrationRegistry;
  return (
    <Image
      testID={testID}
      aria-hidden
      source={useUIKitTheme().dark ? FilterEmptyDark : FilterEmptyLight}
      style={SIZE}
    />
  );
};

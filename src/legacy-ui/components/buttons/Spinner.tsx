/*
 * Centres the kit's spinner in a view and picks its colour from the legacy theme. A given `color`
 * wins over `onlyLight`, and without either the spinner takes the primary icon colour.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';

type SpinnerProps = {
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  /** For grounds in a brand colour. */
  onlyLight?: boolean;
  /** For grounds of any other colour. */
  color?: string;
  size?: number;
};

export const Spinner = ({ containerStyle, testID, onlyLight = false, color, size = 32 }: SpinnerProps) => {
  const { theme } = useTheme();
  const { colors, colorsInvert } = theme;
  // The text colour of whichever theme is dark: the current one, or its inverse when the current
  // one is light.
  const light = theme.dark ? colors.text : colorsInvert.text;
  return (
    <View style={[centred, containerStyle]}>
      <SpinnerView
        testID={testID}
        size={size}
        color={color ?? (onlyLight ? light : colors.product.icon.primary)}
      />
    </View>
  );
};

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

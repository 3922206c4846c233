import type { ViewProps } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { Pressable } from '#/platform/Pressable';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';

type AutoSuggestBoxViewProps = ViewProps & {
  suggestions: string[];
  onSuggestionSelect?: (suggestion: string) => void;
  suggestionItemMinHeight?: number;
};

const DURATION_MS = 150;
const ENTERING = FadeIn.duration(DURATION_MS);
const EXITING = FadeOut.duration(DURATION_MS);

/** Texts to choose from, over everything beside it. */
export const AutoSuggestBoxView = ({
  suggestions,
  onSuggestionSelect,
  suggestionItemMinHeight,
  style,
  testID,
  ...props
}: AutoSuggestBoxViewProps) => {
  const styles = useStyles();
  return (
    <Animated.View
      {...props}
      entering={ENTERING}
      exiting={EXITING}
      testID={testID && `${testID}.container`}
      style={[styles.box, style]}
    >
      {suggestions.map((suggestion, index) => (
        <Pressable
          key={suggestion}
          testID={testID && `${testID}.suggestion.${index}.pressable`}
          accessibilityRole="button"
          onPress={() => onSuggestionSelect?.(suggestion)}
          style={({ pressed }) => [
            styles.row,
            { minHeight: suggestionItemMinHeight },
            pressed && styles.pressed,
          ]}
        >
          <TextView
            testID={testID && `${testID}.suggestion.${index}.text`}
            preset="Label/XS"
            color="secondary"
          >
            {suggestion}
          </TextView>
        </Pressable>
      ))}
    </Animated.View>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  box: {
    gap: spacing[8],
    padding: spacing[8],
    borderStyle: 'solid',
    borderWidth: stroke.xs,
    borderColor: colors.stroke.primary,
    backgroundColor: colors.surface.primary,
    zIndex: 999,
  },
  row: { justifyContent: 'center' },
  pressed: { opacity: 0.2 },
}));

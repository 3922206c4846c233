/*
 * Shows a list of suggestions in a box that fades in and out. The owner keeps the state: it passes
 * the texts and the index of the marked one, and hears of a press through `onSuggestionSelect`.
 * The shared `id` ties the box to its rows for accessibility, as each row's props are made from
 * that id and its index.
 */
import type { ViewProps } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { getSuggestionProps, suggestionList } from '#/platform/accessibility/comboBox';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';
import { getShownText } from './inputText';

type AutoSuggestBoxViewProps = ViewProps & {
  id: string;
  /**
   * Each text is also its row's React key, so the texts must be unique. An empty list still draws
   * the box with its border and padding.
   */
  suggestions: string[];
  /** The one that the arrow keys have reached, or -1. */
  marked: number;
  /**
   * Gets the suggestion as it was passed in, not the text that `getShownText` made for display.
   */
  onSuggestionSelect?: (suggestion: string) => void;
  /**
   * Without it a row is as high as its content.
   */
  suggestionItemMinHeight?: number;
};

const DURATION_MS = 150;
/**
 * Made once here, so that renders share the same animation instead of building a new one.
 */
const ENTERING = FadeIn.duration(DURATION_MS);
const EXITING = FadeOut.duration(DURATION_MS);

/** Texts to choose from, over everything beside it. */
export const AutoSuggestBoxView = ({
  id,
  suggestions,
  marked,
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
      {...suggestionList}
      id={id}
      entering={ENTERING}
      exiting={EXITING}
      testID={testID && `${testID}.container`}
      style={[styles.box, style]}
    >
      {suggestions.map((suggestion, index) => (
        <Pressable
          key={suggestion}
          testID={testID && `${testID}.suggestion.${index}.pressable`}
          {...getSuggestionProps(id, index, index === marked)}
          onPress={() => onSuggestionSelect?.(suggestion)}
          style={({ pressed }) => [
            styles.row,
            { minHeight: suggestionItemMinHeight },
            index === marked && styles.marked,
            pressed && styles.pressed,
          ]}
        >
          <TextView
            testID={testID && `${testID}.suggestion.${index}.text`}
            preset="Label/XS"
            color="secondary"
          >
            {getShownText({ value: suggestion, isMultiline: false, isMarked: isRTL })}
          </TextView>
        </Pressable>
      ))}
    </Animated.View>
  );
};

/**
 * A row's negative margin cancels the box's padding, and its own padding puts the text back: -8
 * and 8 at a spacing of 8. The box sets no position, so placing it over other content is up to the
 * caller's `style`, which is applied last. A row can be marked and pressed at once, since the two
 * styles set different properties.
 */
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
  // As wide as the box, so that the mark shows around the text.
  row: {
    justifyContent: 'center',
    marginHorizontal: -spacing[8],
    paddingHorizontal: spacing[8],
  },
  marked: { backgroundColor: colors.surface.tonal.default },
  pressed: { opacity: 0.2 },
}));

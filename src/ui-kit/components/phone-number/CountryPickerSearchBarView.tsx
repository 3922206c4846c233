/*
 * Draws the search field of the country picker with its icon and clear button. Typed text goes
 * into local state and on to the owner, but never comes back as a value. The owner can therefore
 * change the field in one way only, by emptying it through a new `clearSignal`.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { TextInput } from '#/platform/controls/TextInput';
import { getFontScale } from '#/platform/text/fontScale';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { IconButtonView } from '../inputs/IconButtonView';

type CountryPickerSearchBarViewProps = {
  testID?: string;
  /** Every new value empties the bar. */
  clearSignal: number;
  placeholder?: string;
  /**
   * Decides about the clear button. It comes from the owner's search and not from the text kept
   * here.
   */
  hasQuery: boolean;
  clearAccessibilityLabel?: string;
  onChangeText: (text: string) => void;
  /**
   * The press alone leaves the text as it is. The owner has to answer with a new `clearSignal`.
   */
  onClearPress: () => void;
};

/**
 * The icon is small for a finger. With 16 more on each side, an icon of 16 reacts on 48 by 48.
 */
const CLEAR_TOUCH_AREA = { top: 16, right: 16, bottom: 16, left: 16 };

/** Keeps its text by itself, so that typing never waits for the list. */
export const CountryPickerSearchBarView = ({
  testID,
  clearSignal,
  placeholder,
  hasQuery,
  clearAccessibilityLabel,
  onChangeText,
  onClearPress,
}: CountryPickerSearchBarViewProps) => {
  const styles = useStyles();
  const { colors, dark, spacing } = styles.theme;
  // The effect below also runs on mount, where the text is empty anyway.
  const [text, setText] = useState('');
  // biome-ignore lint/correctness/useExhaustiveDependencies: the signal says when
  useEffect(() => setText(''), [clearSignal]);
  return (
    <View {...keepFocus} style={styles.row}>
      <IconView icon="Search" size={spacing[16]} tint={colors.icon.secondary} />
      <TextInput
        testID={testID}
        value={text}
        onChangeText={(typed) => {
          // The field has a controlled value, so its own state must take each change, or the typed
          // letter would vanish again.
          setText(typed);
          onChangeText(typed);
        }}
        placeholder={placeholder}
        placeholderTextColor={colors.text.secondary}
        accessibilityLabel={placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        keyboardAppearance={dark ? 'dark' : 'light'}
        style={styles.input}
      />
      {hasQuery && (
        <IconButtonView
          icon="Close"
          size={spacing[16]}
          tint={colors.icon.secondary}
          hitSlop={CLEAR_TOUCH_AREA}
          accessibilityLabel={clearAccessibilityLabel}
          testID={testID && `${testID}.clear`}
          onPress={onClearPress}
        />
      )}
    </View>
  );
};

/**
 * The row grows with the font scale, since a fixed height would cut off enlarged text. The input
 * fills that height without padding of its own, and `minWidth: 0` lets it shrink beside the icons
 * instead of pushing the clear button out.
 */
const useStyles = makeStyles(({ theme }) => {
  const { colors, radius, spacing, typeface } = theme;
  const { fontFamily, fontSize, writingDirection } = typeface.label.sm;
  return {
    theme,
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing[8],
      height: spacing[40] * getFontScale(),
      paddingHorizontal: spacing[12],
      borderRadius: radius.sm,
      backgroundColor: colors.surface.tonal.default,
    },
    input: {
      flex: 1,
      minWidth: 0,
      height: '100%',
      padding: 0,
      includeFontPadding: false,
      textAlignVertical: 'center',
      textAlign: 'left',
      color: colors.text.primary,
      fontFamily,
      fontSize,
      writingDirection,
    },
  };
});

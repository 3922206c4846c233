/*
 * Shows the target price as a text field between two step buttons, with its distance from the
 * market or an error below. Typed text goes to the view model and comes back as the field's value,
 * so what is seen is what the view model holds. The font size is worked out from that text and the
 * measured width of the field, then reached by a short animation. The second line is an observer
 * of its own, so a change in the distance does not by itself redraw the field.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentProps, type ComponentType, type Ref, useEffect } from 'react';
import { type TextInputInstance, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { MinusIconRoundedSVG, PlusIconRoundedSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { ErrorMessageWithIconView } from '#/legacy-ui/components/numeric-stepper/ErrorMessageWithIconView';
import { useStrings } from '#/localisation/useStrings';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { TextInput } from '#/platform/controls/TextInput';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { stripBidiControls } from '#/ui-kit/components/inputs/inputText';
import { useComponentSize } from '#/ui-kit/components/layout/useComponentSize';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { CreatePriceAlertViewModel } from '../../../view-models/editor/CreatePriceAlertViewModel';
import { priceAlertScreenTestIds as testIds } from '../priceAlertScreenTestIds';
import { AnimatedTrendTextView } from './AnimatedTrendTextView';
import { calculateFontSize } from './calculateFontSize';
import { StepButton } from './StepButton';

type EditPriceTextViewProps = {
  viewModel: CreatePriceAlertViewModel;
  /**
   * Comes from the form, which uses it to put the user back in the price.
   */
  inputRef: Ref<TextInputInstance>;
};

// The library's types know no component that takes a ref as a property.
const AnimatedTextInput = Animated.createAnimatedComponent(TextInput as ComponentType) as ComponentType<
  Omit<ComponentProps<typeof TextInput>, 'style'> & { style: object }
>;

/**
 * In milliseconds, short enough to keep up with typing.
 */
const RESIZE_MS = 120;

/**
 * The error takes the place of the distance, so the two are not shown together. Both are unpacked
 * inside the observed render and are therefore tracked.
 */
const Distance = observer(
  ({ viewModel: { distance, priceError } }: { viewModel: CreatePriceAlertViewModel }) =>
    priceError ? (
      <ErrorMessageWithIconView message={priceError} />
    ) : (
      <AnimatedTrendTextView text={distance.formattedDistance} status={distance.status} />
    ),
);

/** The target price between its steppers, and how far it lies from the market, or what is wrong with it. */
export const EditPriceTextView = observer(({ viewModel, inputRef }: EditPriceTextViewProps) => {
  const styles = useStyles();
  const { texts } = useKit();
  const { label } = useStrings().orderEntryScreen.price;
  const { isLoading } = viewModel;

  // The size is undefined until the field has been laid out, so the first calculation of the font
  // runs without a known width.
  const [field, onLayout] = useComponentSize();
  // Judges the size by the plain reading of the input, or by the shown value when that reading is
  // empty. The three sizes from the styles each carry a number of digits with them.
  const target = calculateFontSize({
    text: viewModel.priceInputStore.reading.plain || viewModel.value,
    shown: viewModel.value,
    room: field?.width,
    ...styles.sizes,
  });
  // Begins at the first target, so the text does not grow or shrink as it appears; later targets
  // are reached by the effect below.
  const fontSize = useSharedValue(target);
  useEffect(() => fontSize.set(withTiming(target, { duration: RESIZE_MS })), [fontSize, target]);
  // The font size alone is animated. It comes last in the input's style array, so it is the one
  // that holds.
  const size = useAnimatedStyle(() => ({ fontSize: fontSize.get() }));

  // Pressing the submit key does not take focus away by itself, as submitBehavior is "submit"; the
  // handler dismisses the keyboard instead. Direction marks, which pasted or right-to-left text
  // can carry unseen, are stripped before the view model reads the text. Leaving the field lets
  // the view model normalise what was typed. The system's font scaling is off because the size is
  // fitted to the field's width here, and scaling it again would undo the fit. While loading, the
  // field and both step buttons are disabled together.
  return (
    <View style={styles.column}>
      <View {...keepFocus} style={styles.row}>
        <StepButton
          testID={testIds.minusIcon}
          accessibilityLabel={`${label}: ${texts.decrease}`}
          Icon={MinusIconRoundedSVG}
          disabled={isLoading}
          onPress={viewModel.onPressMinus}
          onLongPress={viewModel.onPressInLongMinus}
          onPressOut={viewModel.onPressOutLongMinus}
        />
        <View onLayout={onLayout} style={styles.field}>
          <AnimatedTextInput
            ref={inputRef}
            testID={testIds.textInput}
            accessibilityLabel={label}
            value={viewModel.value}
            placeholder={viewModel.pricePlaceholder}
            placeholderTextColor={styles.placeholderColor}
            inputMode="decimal"
            keyboardAppearance={styles.isDark ? 'dark' : 'light'}
            editable={!isLoading}
            autoCorrect={false}
            contextMenuHidden
            allowFontScaling={false}
            submitBehavior="submit"
            onSubmitEditing={dismissKeyboard}
            onChangeText={(text: string) => viewModel.onChangePrice(stripBidiControls(text))}
            onFocus={viewModel.priceInputStore.focus}
            onBlur={viewModel.normalizePriceInput}
            style={[styles.price, size]}
          />
        </View>
        <StepButton
          testID={testIds.plusIcon}
          accessibilityLabel={`${label}: ${texts.increase}`}
          Icon={PlusIconRoundedSVG}
          disabled={isLoading}
          onPress={viewModel.onPressPlus}
          onLongPress={viewModel.onPressInLongPlus}
          onPressOut={viewModel.onPressOutLongPlus}
        />
      </View>
      <Distance viewModel={viewModel} />
    </View>
  );
});

/**
 * Some entries are plain values for props and calculations rather than styles, kept here because
 * they depend on the theme.
 */
const useStyles = makeStyles(({ theme: { colors, dark, spacing, typeface } }) => {
  // The smaller the heading, the more digits go with it: 6 for the largest, 9 for the middle and
  // 12 for the smallest. The field's height is taken from the largest, so the row does not jump
  // when the text shrinks. Its minWidth of 0 lets it become narrower than its content, which keeps
  // a long price from pushing the plus button out.
  const { xxl, xl, lg } = typeface.heading;
  return {
    isDark: dark,
    placeholderColor: colors.text.disabled,
    sizes: {
      maxSize: { fontSize: xxl.fontSize, digits: 6 },
      middleSize: { fontSize: xl.fontSize, digits: 9 },
      minSize: { fontSize: lg.fontSize, digits: 12 },
    },
    column: { gap: spacing[4], paddingHorizontal: spacing[16] },
    row: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
    field: { flex: 1, minWidth: 0 },
    price: {
      width: '100%',
      // The same for every size of the text.
      height: xxl.fontSize * 1.2 + spacing[16],
      padding: 0,
      fontFamily: xxl.fontFamily,
      fontVariant: ['tabular-nums'],
      textAlign: 'center',
      textAlignVertical: 'center',
      writingDirection: 'ltr',
      color: colors.text.primary,
    },
  };
});

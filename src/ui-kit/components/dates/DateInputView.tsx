import { type RefObject, useEffect, useRef } from 'react';
import { type TextInputInstance, type TextInputKeyPressEvent, View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { InputLabelView } from '../inputs/InputLabelView';
import { InputMessageView } from '../inputs/InputMessageView';
import { getInputFieldMessageTextPreset } from '../inputs/inputStyles';
import { TextView } from '../text/TextView';
import { DatePickerBottomSheetView, type DatePickerBottomSheetViewProps } from './DatePickerBottomSheetView';
import { DateSegmentInputView } from './DateSegmentInputView';
import {
  BOX_LENGTHS,
  composeValue,
  type DateBox,
  getPlaceholders,
  sanitizeDigits,
  splitValue,
} from './dateInputText';

export type DateInputViewProps = {
  /** Day, month and year as typed so far, such as "31-3-". The owner judges it. */
  value: string;
  onChangeText: (value: string) => void;
  label: string;
  helperText?: string;
  errorText?: string;
  isDisabled?: boolean;
  onInfoPress?: () => void;
  testID?: string;
  /** Shows a calendar button. The owner opens the picker with `datePickerProps.visible`. */
  onCalendarPress?: () => void;
  calendarAccessibilityLabel?: string;
  /** The focus left all three boxes. */
  onBlur?: () => void;
  /** The keyboard's own key was pressed. */
  onSubmitEditing?: () => void;
  datePickerProps: DatePickerBottomSheetViewProps;
  /** One for each box, with dashes between. */
  placeholder?: string;
  /** What screen readers call the boxes. */
  boxNames?: Record<DateBox, string>;
  /** What a browser or phone may fill in. */
  autoComplete?: 'birthdate';
  /** Receives the first box. */
  inputRef?: RefObject<TextInputInstance | null>;
};

const BOXES = Object.keys(BOX_LENGTHS) as DateBox[];
const BOX_NAMES = { day: 'day', month: 'month', year: 'year' };

/** A date to type in three boxes, or to pick in a sheet. */
export const DateInputView = ({
  value,
  onChangeText,
  label,
  helperText,
  errorText,
  isDisabled = false,
  onInfoPress,
  testID,
  onCalendarPress,
  calendarAccessibilityLabel,
  onBlur,
  onSubmitEditing,
  datePickerProps,
  placeholder = 'DD-MM-YYYY',
  boxNames = BOX_NAMES,
  autoComplete,
  inputRef,
}: DateInputViewProps) => {
  const styles = useStyles();
  const part = (name: string) => testID && `${testID}.${name}`;
  const placeholders = getPlaceholders(placeholder);

  // A full box hands the focus on before the owner has drawn its new value.
  const latest = useRef({ parts: splitValue(value), onBlur });
  latest.current = { parts: splitValue(value), onBlur };
  const { parts } = latest.current;

  const firstBox = useRef<TextInputInstance>(null);
  const inputs = {
    day: inputRef ?? firstBox,
    month: useRef<TextInputInstance>(null),
    year: useRef<TextInputInstance>(null),
  };
  const focusedBox = useRef<DateBox>(undefined);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(leaving.current), []);

  const report = (box: DateBox, digits: string) => {
    latest.current.parts = { ...latest.current.parts, [box]: digits };
    onChangeText(composeValue(latest.current.parts));
  };

  const neighbour = (box: DateBox, step: number) => inputs[BOXES[BOXES.indexOf(box) + step]!]?.current;

  const handleChange = (box: DateBox, text: string) => {
    const digits = sanitizeDigits(text, BOX_LENGTHS[box]);
    report(box, digits);
    if (box !== 'year' && digits.length === BOX_LENGTHS[box]) neighbour(box, 1)?.focus();
  };

  const handleKeyPress = (box: DateBox, event: TextInputKeyPressEvent) => {
    if (event.nativeEvent.key !== 'Backspace' || box === 'day' || parts[box]) return;
    // Browsers would delete a digit of the box that now has the focus.
    event.preventDefault();
    neighbour(box, -1)?.focus();
  };

  const handleFocus = (box: DateBox) => {
    clearTimeout(leaving.current);
    focusedBox.current = box;
  };

  const handleBlur = (box: DateBox) => {
    const digits = latest.current.parts[box];
    if (box !== 'year' && digits.length === 1) report(box, `0${digits}`);
    clearTimeout(leaving.current);
    leaving.current = setTimeout(() => {
      if (focusedBox.current !== box) return;
      focusedBox.current = undefined;
      latest.current.onBlur?.();
    });
  };

  return (
    <>
      <View testID={testID} style={styles.field}>
        <InputLabelView testID={testID} label={label} isDisabled={isDisabled} onInfoPress={onInfoPress} />
        {helperText && (
          <TextView testID={part('helper')} preset={getInputFieldMessageTextPreset()} color="secondary">
            {helperText}
          </TextView>
        )}
        <View style={styles.boxes}>
          {BOXES.map((box) => (
            <DateSegmentInputView
              key={box}
              ref={inputs[box]}
              testID={part(box)}
              accessibilityLabel={`${label} ${boxNames[box]}`}
              autoComplete={autoComplete && `${autoComplete}-${box}`}
              value={parts[box]}
              placeholder={placeholders[box]}
              maxLength={BOX_LENGTHS[box]}
              isDisabled={isDisabled}
              hasError={Boolean(errorText)}
              // More digits, and the button beside them.
              flex={box === 'year' ? 1.25 : 1}
              onChangeText={(text) => handleChange(box, text)}
              onKeyPress={(event) => handleKeyPress(box, event)}
              onSubmitEditing={onSubmitEditing}
              onFocus={() => handleFocus(box)}
              onBlur={() => handleBlur(box)}
              {...(box === 'year' && {
                endIcon: 'Calendar',
                onEndIconPress: onCalendarPress,
                endIconAccessibilityLabel: calendarAccessibilityLabel ?? label,
              })}
            />
          ))}
        </View>
        {errorText && <InputMessageView testID={testID} errorText={errorText} />}
      </View>
      <DatePickerBottomSheetView {...datePickerProps} />
    </>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  field: { gap: spacing[8] },
  // Dates read day, month, year in every language.
  boxes: { flexDirection: 'row', gap: spacing[8], direction: 'ltr' },
}));

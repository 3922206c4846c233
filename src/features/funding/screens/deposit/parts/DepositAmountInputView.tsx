import type { Ref } from 'react';
import { type TextInputInstance, View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { TextInput } from '#/platform/controls/TextInput';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { Text } from '#/platform/text/Text';
import { stripBidiControls } from '#/ui-kit/components/inputs/inputText';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { quickDepositScreenTestIds as testIds } from '../quickDepositScreenTestIds';

type DepositAmountInputViewProps = {
  currencySymbol: string;
  formattedAmount: string;
  placeholder: string;
  onChangeAmount: (text: string) => void;
  onFocus: () => void;
  onBlur: () => void;
  isConfirmLoading: boolean;
  inputRef: Ref<TextInputInstance>;
};

/** So many characters fit beside the currency on a small phone. A longer amount is set smaller. */
const FULL_SIZE_LENGTH = 11;

/** The amount in large figures, with its currency before it. */
export const DepositAmountInputView = ({
  currencySymbol,
  formattedAmount,
  placeholder,
  onChangeAmount,
  onFocus,
  onBlur,
  isConfirmLoading,
  inputRef,
}: DepositAmountInputViewProps) => {
  const styles = useStyles();
  const fontSize = styles.figures.fontSize * Math.min(1, FULL_SIZE_LENGTH / formattedAmount.length);
  const figures = [styles.figures, { fontSize }];
  return (
    <View style={styles.row}>
      <Text allowFontScaling={false} style={[figures, styles.faint]}>
        {currencySymbol}
      </Text>
      <View style={styles.amount}>
        {/* Gives the field the width of its text, so that both stand in the middle together. */}
        <Text
          aria-hidden
          accessible={false}
          importantForAccessibility="no"
          allowFontScaling={false}
          numberOfLines={1}
          ellipsizeMode="clip"
          style={[figures, styles.measure]}
        >
          {formattedAmount || placeholder}
        </Text>
        <TextInput
          ref={inputRef}
          testID={testIds.amountInput}
          accessibilityLabel={useStrings().quickDeposit.youllDeposit}
          value={formattedAmount}
          placeholder={placeholder}
          placeholderTextColor={styles.faint.color}
          inputMode="numeric"
          keyboardAppearance={styles.isDark ? 'dark' : 'light'}
          editable={!isConfirmLoading}
          autoCorrect={false}
          allowFontScaling={false}
          submitBehavior="submit"
          onSubmitEditing={dismissKeyboard}
          onChangeText={(text) => onChangeAmount(stripBidiControls(text))}
          onFocus={onFocus}
          onBlur={onBlur}
          style={[figures, styles.field]}
        />
      </View>
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, dark, typeface } }) => ({
  isDark: dark,
  // The symbol stands before the amount in every language.
  row: { flexDirection: 'row', direction: 'ltr', justifyContent: 'center', alignItems: 'center' },
  figures: {
    ...typeface.display['3xl'],
    fontVariant: ['tabular-nums'],
    writingDirection: 'ltr',
    textAlign: 'center',
    color: colors.text.primary,
  },
  faint: { color: colors.text.disabled },
  // What is too long for any amount scrolls under the cursor.
  amount: { flexShrink: 1 },
  // With room for the caret.
  measure: { opacity: 0, paddingHorizontal: 2, minWidth: 28 },
  field: { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0, padding: 0 },
}));

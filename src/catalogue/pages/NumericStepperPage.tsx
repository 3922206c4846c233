/*
 * Shows the legacy numeric stepper with working buttons and in its various states. A wrapper keeps
 * the text exactly as typed and derives a decimal number from it on each render; the buttons
 * calculate from that number and write text back. Decimal arithmetic avoids the rounding errors of
 * binary floating point at steps such as 0.00001.
 */
import Decimal from 'decimal.js';
import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';
import { ErrorMessageWithIconView } from '#/legacy-ui/components/numeric-stepper/ErrorMessageWithIconView';
import { NumericStepperView } from '#/legacy-ui/components/numeric-stepper/NumericStepperView';
import { spacing } from '#/ui-kit/tokens/layout';
import { Sample, Section } from '../Sections';

type StepperProps = Partial<ComponentProps<typeof NumericStepperView>> & { step?: string; min?: string };

/** Steps the number as an order ticket does. */
const Stepper = ({ value = '', step = '0.01', min = '0.01', ...props }: StepperProps) => {
  // State is the text, not the number, so that half-typed input such as "1." is not rewritten
  // under the cursor.
  const [text, setText] = useState(value);
  // Decimal throws on text it cannot parse, so anything but plain digits with an optional fraction
  // counts as 0. An empty field and "-1.08412" both do.
  const number = new Decimal(/^\d+(\.\d*)?$/.test(text) ? text : 0);
  // Raises the result to the minimum, then formats it with the decimals of the step: 0.50 plus
  // 0.01 gives "0.51", and an empty field gives "0.01". Typed text is not limited.
  const write = (changed: Decimal) =>
    setText(Decimal.max(changed, min).toFixed(new Decimal(step).decimalPlaces()));
  // The order matters: props may replace the label, even with undefined, but not the value or
  // handlers that follow.
  return (
    <NumericStepperView
      label="Lots"
      placeholder="0.00"
      {...props}
      value={text}
      onChangeText={setText}
      increment={() => write(number.plus(step))}
      decrement={() => write(number.minus(step))}
      decrementDisabled={number.lte(min)}
    />
  );
};

export const NumericStepperPage = () => (
  <>
    <Section title="A number">
      <Sample name="Lots">
        <Stepper testID="lots" value="0.50" />
      </Sample>
      <Sample name="A price">
        <Stepper label="Price" value="1.08412" step="0.00001" min="0.00001" />
      </Sample>
      <Sample name="At its minimum">
        <Stepper value="0.01" />
      </Sample>
      <Sample name="Empty">
        <Stepper />
      </Sample>
      <Sample name="Empty, being edited">
        <Stepper testID="edited" />
      </Sample>
      <Sample name="Without a label">
        <Stepper label={undefined} accessibilityLabel="Lots" value="10" />
      </Sample>
      <Sample name="Wrong">
        <View style={{ gap: spacing[8] }}>
          <Stepper value="0.005" error />
          <ErrorMessageWithIconView message="The smallest size is 0.01 lots" />
        </View>
      </Sample>
      <Sample name="Disabled">
        <Stepper value="0.50" editable={false} />
      </Sample>
      <Sample name="Disabled, empty">
        <Stepper editable={false} />
      </Sample>
    </Section>
    <Section title="Long texts">
      <Stepper label="Gewinnmitnahme in der Währung des Kontos" value="1234567.89" />
      <Stepper label="Gewinnmitnahme in der Währung des Kontos" />
      <Stepper label="حجم الصفقة" value="-1.08412" />
      <ErrorMessageWithIconView message="The stop loss must lie at least 12 points below the current price of 1.08412 for a buy order." />
    </Section>
  </>
);

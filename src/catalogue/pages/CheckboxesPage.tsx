/*
 * Shows checkboxes, add-checkboxes, switches and error lines in their different states. The kit's
 * components take checked and onToggle from outside, so small wrappers here own that state: each
 * passes its checked prop to useToggle as a starting value and spreads the result over the
 * remaining props. Every sample therefore toggles on its own, and nothing is shared between them.
 */
import { useState } from 'react';
import { CheckboxAddView } from '#/ui-kit/components/checkboxes/CheckboxAddView';
import { CheckboxView, type CheckboxViewProps } from '#/ui-kit/components/checkboxes/CheckboxView';
import { ErrorMessageView } from '#/ui-kit/components/checkboxes/ErrorMessageView';
import { ToggleSwitchView } from '#/ui-kit/components/checkboxes/ToggleSwitchView';
import { Row, Sample, Section } from '../Sections';

const useToggle = (initial = false) => {
  // The starting value is read on the first render only; a later change of the caller's checked
  // prop would not move the box.
  const [checked, setChecked] = useState(initial);
  // The new value is worked out from the checked of the current render, so two calls within one
  // render would both set the same value.
  return { checked, onToggle: () => setChecked(!checked) };
};

/**
 * Taking checked out of the props and spreading useToggle last lets the live state win; in the
 * reverse order a passed onToggle would replace the hook's. A missing checked is undefined, which
 * falls back to the hook's default, false.
 */
const Checkbox = ({ checked, ...props }: CheckboxViewProps) => (
  <CheckboxView {...props} {...useToggle(checked)} />
);

const AddCheckbox = ({ checked, ...props }: CheckboxViewProps) => (
  <CheckboxAddView {...props} {...useToggle(checked)} />
);

/**
 * Derived from the component's own parameter, so it follows changes there. onToggle is left out
 * because Switch supplies it from useToggle.
 */
type SwitchProps = Omit<Parameters<typeof ToggleSwitchView>[0], 'onToggle'>;

/**
 * The label stands before the spread and acts as a default that a caller can replace, while
 * checked and onToggle come after it and cannot be replaced.
 */
const Switch = ({ checked, ...props }: SwitchProps) => (
  <ToggleSwitchView accessibilityLabel="Grid lines" {...props} {...useToggle(checked)} />
);

/**
 * The four rows of props cover off and on, enabled and disabled. checked is barred from the props
 * because each switch sets its own.
 */
const Switches = (props: Omit<SwitchProps, 'checked'>) => (
  <Row>
    <Switch {...props} checked={false} />
    <Switch {...props} checked />
    <Switch {...props} checked={false} disabled />
    <Switch {...props} checked disabled />
  </Row>
);

const ERROR = 'Please agree to the terms to continue';

export const CheckboxesPage = () => (
  <>
    <Section title="Boxes: off, on, disabled, with an error">
      <Row>
        <Checkbox accessibilityLabel="Off" />
        <Checkbox accessibilityLabel="On" checked />
        <Checkbox accessibilityLabel="Disabled, off" disabled />
        <Checkbox accessibilityLabel="Disabled, on" checked disabled />
      </Row>
      <Checkbox accessibilityLabel="Wrong" errorMessage={ERROR} />
    </Section>
    <Section title="With texts">
      <Checkbox testID="news" label="Send me market news" checked />
      <Checkbox
        label="Price alerts"
        subLabel="We notify you when an instrument reaches the price that you set."
      />
      <Checkbox
        label="Ich habe die Allgemeinen Geschäftsbedingungen und die Datenschutzerklärung gelesen"
        subLabel="Risikohinweise für Differenzkontrakte"
        errorMessage={ERROR}
      />
      <Checkbox label="Margin calls" subLabel="Always on" checked disabled />
      <Checkbox label="Weekly summary" subLabel="Not available on demo accounts" disabled />
    </Section>
    <Section title="Add">
      <Row>
        <AddCheckbox accessibilityLabel="Add" />
        <AddCheckbox accessibilityLabel="Added" checked />
        <AddCheckbox accessibilityLabel="Add, disabled" disabled />
        <AddCheckbox accessibilityLabel="Added, disabled" checked disabled />
      </Row>
      <AddCheckbox label="Precious metals" subLabel="8 instruments" />
      <AddCheckbox label="My favourites" subLabel="12 instruments" checked />
    </Section>
    <Section title="Switches: off, on, disabled">
      <Sample name="sm">
        <Switches />
      </Sample>
      <Sample name="sm, with icons">
        <Switches variant="icon" />
      </Sample>
      <Sample name="xs">
        <Switches size="xs" />
      </Sample>
      <Sample name="xs, with icons">
        <Switches size="xs" variant="icon" />
      </Sample>
    </Section>
    <Section title="Error line">
      <ErrorMessageView message="Invalid price" />
      <ErrorMessageView message="The stop loss must lie at least 12 points below the current price of 1.08412 for a buy order." />
    </Section>
  </>
);

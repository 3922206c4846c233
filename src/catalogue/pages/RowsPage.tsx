/*
 * Lays out the row components of the UI kit in their sizes, modes and states, grouped into titled
 * sections. Most rows are fixed samples whose press handler does nothing. The samples that respond
 * to the user are small components with their own state, so a change in one of them leaves the
 * rest of the page as it was.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ToggleSwitchView } from '#/ui-kit/components/checkboxes/ToggleSwitchView';
import { ChipView } from '#/ui-kit/components/chips/ChipView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { DividerView } from '#/ui-kit/components/rows/DividerView';
import { InfoRowView } from '#/ui-kit/components/rows/InfoRowView';
import { MultipleSelectionView } from '#/ui-kit/components/rows/MultipleSelectionView';
import { RedirectionRowView } from '#/ui-kit/components/rows/RedirectionRowView';
import { RequirementsListView } from '#/ui-kit/components/rows/RequirementsListView';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { ValidationLabelView } from '#/ui-kit/components/rows/ValidationLabelView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { Sample, Section } from '../Sections';

/**
 * Passing a handler, even an empty one, is what separates these rows from the sample "Without an
 * action", which passes none. One shared function is enough because no sample needs a result.
 */
const press = () => {};

/**
 * The labels double as React keys and as the value of the chosen answer, so two equal labels would
 * collide as keys and be selected together.
 */
const EXPERIENCE = ['None so far', 'Less than a year', 'One to three years', 'More than three years'];

/**
 * Keeps the chosen label itself instead of an index or a flag per row. Since every row compares
 * its own label with that single value, choosing one row deselects the previous one without
 * further code.
 */
const SingleSelection = () => {
  // Starts on the second entry, "Less than a year", so the sample shows a selected row among
  // unselected ones before anyone presses.
  const [answer, setAnswer] = useState(EXPERIENCE[1]);
  // Returns a bare array with no wrapping view, so the rows become direct children of the
  // surrounding section, next to the fixed rows that follow them there. Each element needs its key
  // for that reason.
  return EXPERIENCE.map((label) => (
    <SingleSelectionRowView
      key={label}
      size="md"
      mode="default"
      label={label}
      selected={label === answer}
      onPress={() => setAnswer(label)}
    />
  ));
};

/**
 * `as const` keeps values such as 'error' and 'Briefcase' as literal types; without it they would
 * widen to plain strings. Entries list only what differs from an ordinary option: those without a
 * `mode` receive the default one when the options are built.
 */
const INCOME = [
  { id: 'salary', label: 'Salary', subLabel: 'From your employer' },
  { id: 'savings', label: 'Savings and investments', leftIcon: 'Briefcase' },
  { id: 'inheritance', label: 'Inheritance', mode: 'error' },
  { id: 'loan', label: 'Loan', subLabel: 'Not accepted in your country', disabled: true },
] as const;

/**
 * Holds the ids of the chosen options and derives each option's `selected` flag from them on every
 * render. The page mounts it once per size, and each instance has its own selection, so toggling
 * in the large list does not affect the medium one.
 */
const MultipleSelection = ({ size }: { size: 'md' | 'lg' }) => {
  // One ordinary option and the one in error mode start out chosen, so an error row can be seen in
  // its selected state at once.
  const [chosen, setChosen] = useState(['salary', 'inheritance']);
  // Removes an id that is present and appends one that is not. From ['salary', 'inheritance'],
  // toggling 'savings' gives all three, and toggling 'salary' gives ['inheritance']. Working from
  // the updater's argument keeps two toggles before the next render from overwriting each other.
  // The order of the ids does not matter, as they are only tested with `includes`.
  const toggle = (id: string) =>
    setChosen((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  // The order inside each option object counts: the default mode comes before the spread so that
  // 'inheritance' can replace it with 'error', while `selected` and `testID` come after it. The
  // size prefix keeps test IDs apart between the two lists, as in "lg-salary" and "md-salary".
  return (
    <MultipleSelectionView
      testID={`income-${size}`}
      size={size}
      options={INCOME.map((option) => ({
        mode: 'default',
        ...option,
        selected: chosen.includes(option.id),
        testID: `${size}-${option.id}`,
      }))}
      onOptionToggle={toggle}
    />
  );
};

/**
 * The row itself gets no press handler; only the switch in its right-hand slot changes the state.
 * The switch repeats the row's label as its accessibility label because it carries no text of its
 * own here.
 */
const PriceAlertRow = () => {
  const [isOn, setIsOn] = useState(true);
  return (
    <InfoRowView
      mode="default"
      leftIcon="BellAdd"
      label="Price alerts"
      subLabel="On this device"
      rightIconElement={
        <ToggleSwitchView
          size="xs"
          checked={isOn}
          onToggle={() => setIsOn(!isOn)}
          accessibilityLabel="Price alerts"
        />
      }
    />
  );
};

/**
 * Holds no state itself, so the `selected` rows written out here stay selected however often they
 * are pressed. In the size and tag samples, the mapped value also serves as the key and has to be
 * unique within its list.
 */
export const RowsPage = () => (
  <>
    <Section title="Rows: md, lg, xl">
      {(['md', 'lg', 'xl'] as const).map((size) => (
        <InfoRowView
          key={size}
          size={size}
          mode="default"
          leftIcon="Briefcase"
          rightIcon="ChevronDown"
          label="Demo account"
          subLabel="USD, leverage 1:30"
          onPress={press}
        />
      ))}
    </Section>
    <Section title="States">
      <Sample name="Selected">
        <InfoRowView selected mode="default" leftIcon="Funding" label="Bank transfer" onPress={press} />
      </Sample>
      <Sample name="Error, selected or not">
        <InfoRowView selected mode="error" leftIcon="Funding" label="Card ending in 4417" onPress={press} />
      </Sample>
      <Sample name="Transparent">
        <InfoRowView
          mode="transparent"
          leftIcon="Help"
          label="How long does a transfer take?"
          onPress={press}
        />
      </Sample>
      <Sample name="Disabled">
        <InfoRowView disabled mode="default" leftIcon="Funding" label="Not available today" onPress={press} />
      </Sample>
      <Sample name="Without an action">
        <InfoRowView
          mode="default"
          leftIcon="Information"
          label="Transfers arrive within two working days."
        />
      </Sample>
      <Sample name="An element on the right keeps its own action">
        <PriceAlertRow />
      </Sample>
      <Sample name="A tag beside the label, and below a long one">
        {['Calendar', 'Calendar of all economic events'].map((label) => (
          <InfoRowView
            key={label}
            mode="default"
            leftIcon="EconomicCalendar"
            rightIcon="ArrowRight"
            label={label}
            labelTag={<ChipView preset="active" size="Small" disabled={false} label="New" />}
            onPress={press}
          />
        ))}
      </Sample>
    </Section>
    <Section title="With a chip">
      <InfoRowView
        mode="default"
        chip="New"
        size="xl"
        label="Standard"
        subLabel="No commission"
        onPress={press}
      />
      <InfoRowView
        selected
        mode="default"
        chip="Popular"
        size="xl"
        label="Standard"
        subLabel="No commission"
        onPress={press}
      />
      <InfoRowView
        selected
        hasGradient
        mode="default"
        chip="Professional"
        size="xl"
        label="Pro"
        subLabel="Tighter spreads, commission per lot"
        onPress={press}
      />
      <InfoRowView mode="error" chip="Expired" size="xl" label="Identity card" onPress={press} />
    </Section>
    <Section title="One of several">
      <SingleSelection />
      <SingleSelectionRowView
        size="lg"
        mode="default"
        label="Österreich"
        selected
        renderLeftIcon={({ size }) => <IconView icon="World" size={size} />}
        onPress={press}
      />
      <SingleSelectionRowView size="xl" mode="error" label="Please choose an answer" onPress={press} />
    </Section>
    <Section title="Any number of several: lg, md">
      <MultipleSelection size="lg" />
      <MultipleSelection size="md" />
    </Section>
    <Section title="Leading elsewhere">
      <RedirectionRowView size="lg" leftIcon="Profile" label="Personal details" onPress={press} />
      <RedirectionRowView size="lg" leftIcon="Settings" label="Opening settings" loading onPress={press} />
      <RedirectionRowView size="md" leftIcon="History" label="No further steps" />
      <RedirectionRowView
        size="xl"
        leftIcon="CheckCircle"
        label="Bestätigung des Wohnsitzes und der steuerlichen Ansässigkeit"
        subLabel="Personalausweis, Reisepass oder eine Rechnung, die nicht älter als drei Monate ist"
        subLabelNumberOfLines={2}
        onPress={press}
      />
    </Section>
    <Section title="Divider">
      <View>
        <TextView preset="Label/SM">Balance</TextView>
        <DividerView />
        <TextView preset="Label/SM">Equity</TextView>
      </View>
    </Section>
    <Section title="Requirements">
      <RequirementsListView
        title="Before you start"
        items={[
          { icon: 'Profile', text: 'Your identity card or passport' },
          { icon: 'World', text: 'A proof of address that is not older than three months' },
          { icon: 'Clock', text: 'About five minutes' },
        ]}
      />
    </Section>
    <Section title="Validation">
      <ValidationLabelView text="As in your passport" />
      <ValidationLabelView
        text="Choose a country"
        variant="error"
        icon="AlertTriangle"
        iconTintColor="#D6313B"
      />
      <ValidationLabelView
        text="Address confirmed"
        variant="success"
        icon="CheckCircle"
        iconPosition="right"
      />
      <ValidationLabelView text="Send the code again" icon="Retry" onPress={press} />
      <ValidationLabelView text="Send the code again in 0:42" icon="Retry" disabled onPress={press} />
    </Section>
  </>
);

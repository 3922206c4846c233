/*
 * Shows the older text inputs, form inputs and label rows in their states, with long German and
 * Arabic samples to test wrapping and direction. Inputs that can be typed in go through small
 * wrappers that hold the text in local state and hand it back as the value. Inputs that merely
 * open something are used directly, with a fixed value and a press handler.
 */
import { type ComponentProps, useRef, useState } from 'react';
import { type TextInputInstance, View } from 'react-native';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { CloseIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseInput, type BaseInputProps } from '#/legacy-ui/components/inputs/BaseInput';
import { FormInput } from '#/legacy-ui/components/inputs/FormInput';
import { LabelValueView } from '#/legacy-ui/components/inputs/LabelValueView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { Section } from '../Sections';

/**
 * Created at module level so that the component type stays the same between renders.
 */
const Search = createLegacyIcon('Search');
const Down = createLegacyIcon('ChevronDown');

/**
 * Stands in for actions that would lead away from the page.
 */
const press = () => {};

/** A field that keeps its text, as a screen would for it. */
const Field = ({ value: initial = '', ...props }: Partial<BaseInputProps>) => {
  // `initial` counts for the first render only; a later change of the value prop is ignored. The
  // spread comes first below, so this state and its setter win over an onChangeText passed in.
  // Error texts are fixed props, so typing does not clear them.
  const [value, setValue] = useState(initial);
  return <BaseInput {...props} value={value} onChangeText={setValue} />;
};

/**
 * The left icon moves focus into the input through the ref, and `?.` covers the time when no input
 * is attached. The right icon shows only while there is text: pressing it sets the query to '',
 * which also hides the icon.
 */
const SearchField = () => {
  const [query, setQuery] = useState('Gold');
  const field = useRef<TextInputInstance>(null);
  return (
    <BaseInput
      ref={field}
      testID="search"
      value={query}
      onChangeText={setQuery}
      placeholder="Search instruments"
      LeftIcon={Search}
      onLeftIconPress={() => field.current?.focus()}
      RightIcon={CloseIconSVG}
      showRightIcon={query !== ''}
      onRightIconPress={() => setQuery('')}
    />
  );
};

/**
 * Same idea as Field, for FormInput. Without a value, as in the "Subject" field, the state starts
 * as undefined and becomes a string with the first change.
 */
const FormField = (props: ComponentProps<typeof FormInput>) => {
  const [value, setValue] = useState(props.value);
  return <FormInput {...props} value={value} onChangeText={setValue} />;
};

const Rows = () => {
  const { colors } = useUIKitTheme();
  // Built during render because the tint comes from the theme. `as const` keeps icon as the
  // literal 'Information', where a plain object would widen it to string.
  const information = {
    icon: 'Information',
    iconSize: 12,
    iconTint: colors.icon.secondary,
    onPress: press,
  } as const;
  return (
    <>
      <LabelValueView label="Open price" value="1.09500" />
      <LabelValueView label="Margin required" value="$1,095.00" {...information} />
      <LabelValueView
        label="Available margin"
        value="$12.40"
        valueStyle={{ color: colors.text.error }}
        {...information}
      />
      <LabelValueView
        label="Voraussichtliche Übernachtfinanzierungskosten"
        value="-1.204,50 €"
        {...information}
      />
      <LabelValueView label="الهامش المطلوب" value="$1,095.00" {...information} />
    </>
  );
};

/**
 * The watchlist name starts beyond its limit on purpose of the sample: "Precious metals and oil"
 * has 23 characters and maxLength is 14, so the counter is shown with an overlong value. In the
 * "open something" section, the fake search and "Period" have no onChangeText; their value is
 * constant and a press goes to onInputPress. The fake search also sets inputMode to "none", which
 * asks for no on-screen keyboard.
 */
export const LegacyInputsPage = () => (
  <>
    <Section title="States">
      <Field testID="price" fieldTitle="Price" placeholder="0.00" keyboardType="decimal-pad" />
      <Field fieldTitle="Price" value="1.0950" isDisabled />
      <Field
        testID="stopLoss"
        fieldTitle="Stop loss"
        value="1.2"
        errorText="The price must be below 1.09500"
        RightIcon={CloseIconSVG}
        showRightIcon
        onRightIconPress={press}
      />
      <Field fieldTitle="Take profit" value="1" errorText="The border alone" showErrorText={false} />
    </Section>
    <Section title="Help and counter">
      <Field
        testID="name"
        fieldTitle="Watchlist name"
        helperText="You find the list under this name."
        showHelpIcon
        onHelpIconPress={press}
        showCounterText
        maxLength={14}
        value="Precious metals and oil"
      />
    </Section>
    <Section title="Search, and fields that open something">
      <SearchField />
      <BaseInput
        testID="fake"
        value=""
        placeholder="Search"
        LeftIcon={Search}
        onLeftIconPress={press}
        onInputPress={press}
        caretHidden
        inputMode="none"
      />
      <BaseInput
        fieldTitle="Period"
        value="14 days"
        onInputPress={press}
        caretHidden
        RightIcon={Down}
        showRightIcon
        onRightIconPress={press}
      />
    </Section>
    <Section title="In forms">
      <View>
        <FormField placeholder="Subject" />
        <FormField testID="comment" placeholder="Comment" value="?" error="Write at least ten characters" />
      </View>
    </Section>
    <Section title="Long texts">
      <Field
        fieldTitle="Gewinnmitnahme in Punkten ab dem Eröffnungskurs der gesamten Position"
        value="12"
        showHelpIcon
        onHelpIconPress={press}
        errorText="Der Kurs muss mindestens fünfzig Punkte über dem aktuellen Verkaufskurs des Instruments liegen."
      />
      <Field fieldTitle="سعر الإيقاف" placeholder="أدخل السعر" errorText="السعر غير صالح" />
    </Section>
    <Section title="Label and value">
      <Rows />
    </Section>
  </>
);

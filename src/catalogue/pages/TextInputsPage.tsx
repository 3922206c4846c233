/*
 * Draws the UI kit's text, password and icon inputs in their states and sizes, with sample data.
 * Plain text fields go through `Field`, which holds what is typed. `CityField` and
 * `NewPasswordField` hold their own text, because suggestions and rules are worked out from it:
 * typing calls a state setter, the component renders again, and the new list goes down as a prop.
 * The other password fields have a fixed value and a change handler that does nothing.
 */
import { useState } from 'react';
import { BackButtonView } from '#/ui-kit/components/inputs/BackButtonView';
import { FilterButtonView } from '#/ui-kit/components/inputs/FilterButtonView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import type { ValidationRule } from '#/ui-kit/components/inputs/inputStyles';
import { PasswordInputView } from '#/ui-kit/components/inputs/PasswordInputView';
import { TextInputView, type TextInputViewProps } from '#/ui-kit/components/inputs/TextInputView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { Row, Sample, Section } from '../Sections';

/**
 * Passed to `Field` as `onClear`, it is never called: it only switches clearing on, and `Field`
 * puts a handler of its own in its place.
 */
const press = () => {};

/** A field that keeps its text, as a screen would for it. */
const Field = ({ value: initial = '', onClear, ...props }: Partial<TextInputViewProps>) => {
  // `initial` counts only at the first render, so another `value` passed later does not change the
  // text. Below, `value`, `onChangeText` and `onClear` stand after the spread so that no caller's
  // prop replaces them; the clear label stands before it and can be replaced.
  const [value, setValue] = useState(initial);
  return (
    <TextInputView
      clearAccessibilityLabel="Clear"
      {...props}
      value={value}
      onChangeText={setValue}
      onClear={onClear && (() => setValue(''))}
    />
  );
};

const CITIES = ['Leeds', 'Leicester', 'Limassol', 'Lisbon', 'Liverpool', 'London', 'Luxembourg', 'Lyon'];

const CityField = () => {
  const [city, setCity] = useState('');
  // Case is ignored here but not by `includes` below. "l" matches all eight names, of which three
  // are offered. "london" still offers London, and a press sets that exact name, which empties the
  // list. An empty text matches every name too, hence the test of `city` below.
  const matches = CITIES.filter((name) => name.toLowerCase().startsWith(city.toLowerCase()));
  return (
    <TextInputView
      testID="city"
      label="City"
      placeholder="Begins with L"
      value={city}
      onChangeText={setCity}
      suggestions={city && !CITIES.includes(city) ? matches.slice(0, 3) : []}
      onSuggestionPress={setCity}
      autoCorrect={false}
    />
  );
};

/**
 * Runs at each render, so the states follow the text. A rule that is met is valid whether or not
 * the field was left; `isLeft` decides only how a failure shows. "abc" gives three unmet rules
 * before the first blur and three invalid ones after it, "Abcdefg1" three valid ones at any time.
 */
const checkPassword = (password: string, isLeft: boolean): ValidationRule[] => {
  const rule = (key: string, label: string, isMet: boolean): ValidationRule => ({
    key,
    label,
    validationState: isMet ? 'valid' : isLeft ? 'invalid' : 'unmet',
  });
  // The `u` flag is what makes `\p{Lu}` and `\p{Ll}` stand for letter classes, which also hold
  // letters such as Ä and ß. `\d` takes only 0 to 9.
  return [
    rule('length', 'At least 8 characters', password.length >= 8),
    rule('case', 'Upper and lower case letters', /\p{Lu}/u.test(password) && /\p{Ll}/u.test(password)),
    rule('digit', 'At least one number', /\d/.test(password)),
  ];
};

const NewPasswordField = () => {
  const [password, setPassword] = useState('');
  // Turns true at the first blur and never back, so from then on a broken rule shows as invalid
  // while the user is still typing.
  const [isLeft, setIsLeft] = useState(false);
  return (
    <PasswordInputView
      testID="newPassword"
      label="New password"
      placeholder="Choose a password"
      autoComplete="new-password"
      value={password}
      onChangeText={setPassword}
      onBlur={() => setIsLeft(true)}
      validationRules={checkPassword(password, isLeft)}
    />
  );
};

/**
 * Written out by hand to show the three states together, since `checkPassword` never gives invalid
 * and unmet in one list.
 */
const RULES: ValidationRule[] = [
  { key: 'length', label: 'At least 8 characters', validationState: 'valid' },
  { key: 'digit', label: 'At least one number', validationState: 'invalid' },
  { key: 'symbol', label: 'A symbol such as ! or ?', validationState: 'unmet' },
];

/**
 * A component of its own because two tints come from the theme, which is read through a hook, so
 * only this row depends on it here.
 */
const IconButtons = () => {
  const { colors } = useUIKitTheme();
  return (
    <Row>
      <BackButtonView onPress={press} />
      <IconButtonView icon="Close" accessibilityLabel="Close" onPress={press} />
      <IconButtonView icon="Settings" accessibilityLabel="Settings" size={32} onPress={press} />
      <IconButtonView
        icon="BellAdd"
        accessibilityLabel="Add an alert"
        tint={colors.icon.brand.default}
        onPress={press}
      />
      <IconButtonView
        icon="Delete"
        accessibilityLabel="Delete"
        tint={colors.icon.disabled}
        disabled
        onPress={press}
      />
      {[false, true].map((hasAppliedFilters) => (
        <FilterButtonView
          key={String(hasAppliedFilters)}
          testID="filter"
          badgeTestID="filter.badge"
          accessibilityLabel="Filters"
          hasAppliedFilters={hasAppliedFilters}
          onPress={press}
        />
      ))}
    </Row>
  );
};

export const TextInputsPage = () => (
  <>
    <Section title="States">
      <Field
        testID="email"
        label="E-mail address"
        placeholder="you@example.com"
        helperText="We send your statements to this address."
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        onClear={press}
      />
      <Field testID="name" label="First name" value="Alexandra" onInfoPress={press} onClear={press} />
      <Field label="Last name" value="Smith4" errorText="Only letters, blanks and hyphens" />
      <Field label="Occupation" value="Engineer" hasError />
      <Field
        label="Account number"
        value="LIVE-1045233"
        isDisabled
        onInfoPress={press}
        helperText="Cannot be changed"
      />
      <Field label="Promotion code" placeholder="Optional" isDisabled />
    </Section>
    <Section title="Sizes">
      <Sample name="regular">
        <Field label="Watchlist name" value="Metals" helperText="Up to 20 characters" />
      </Sample>
      <Sample name="LG">
        <Field size="LG" label="Watchlist name" value="Metals" helperText="Up to 20 characters" />
        <Field size="LG" label="Watchlist name" value="Metals" errorText="You have a list of this name" />
      </Sample>
      <Sample name="XL">
        <Field
          testID="feedback"
          size="XL"
          label="What could we do better?"
          placeholder="Tell us in your own words"
          value={'The chart is quick and clear.\nI would like more drawing tools, above all for trend lines.'}
        />
      </Sample>
    </Section>
    <Section title="Suggestions, icon at the end, mask">
      <CityField />
      <Field
        label="Date of birth"
        value="14-02-1990"
        endIcon="Calendar"
        onEndIconPress={press}
        onClear={press}
        testID="birth"
      />
      <Field
        testID="sortCode"
        label="Sort code"
        placeholder="00-00-00"
        value="204515"
        inputMask="00-00-00"
        keyboardType="number-pad"
      />
    </Section>
    <Section title="Password">
      <PasswordInputView
        testID="password"
        label="Password"
        autoComplete="current-password"
        value="correct horse"
        onChangeText={press}
      />
      <NewPasswordField />
      <PasswordInputView
        size="LG"
        label="Rules in every state"
        value="Password"
        onChangeText={press}
        validationRules={RULES}
      />
    </Section>
    <Section title="Long texts">
      <Field
        label="Steueridentifikationsnummer Ihres Hauptwohnsitzes innerhalb der Europäischen Union"
        placeholder="Elfstellige Steueridentifikationsnummer eingeben"
        errorText="Die Steueridentifikationsnummer besteht aus genau elf Ziffern und beginnt nicht mit einer Null."
        onInfoPress={press}
      />
      <Field
        label="الاسم الأول"
        placeholder="كما هو مكتوب في جواز السفر"
        helperText="اكتب اسمك بالأحرف اللاتينية"
      />
    </Section>
    <Section title="Icon buttons">
      <IconButtons />
    </Section>
  </>
);

/*
 * Shows dropdown fields in two sizes and search fields, with their error, disabled and long-text
 * cases. Most dropdowns are fixed pictures of one state, and their presses do nothing;
 * OpeningDropdown alone keeps an open flag and feeds it back as focused. The search fields are
 * live, because Search holds the typed text for each of them.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Circle, Path, Svg } from '#/platform/drawing/vectorShapes';
import { DropdownInputView } from '#/ui-kit/components/inputs/DropdownInputView';
import { SearchInputView } from '#/ui-kit/components/inputs/SearchInputView';
import { Sample, Section } from '../Sections';

/**
 * Shared by the samples whose press has no effect, so that they still receive a handler.
 */
const press = () => {};

/** A leading element of the owner's own, here a coin. */
const renderCoin = ({ size }: { size: number }) => (
  <Svg width={size} height={size} viewBox="0 0 16 16">
    <Circle cx={8} cy={8} r={8} fill="#F7931A" />
    <Path d="M6 4h3a2 2 0 0 1 0 4H6h3.4a2 2 0 0 1 0 4H6zm1-1.5V4m0 8v1.5" fill="none" stroke="#FFFFFF" />
  </Svg>
);

const OpeningDropdown = () => {
  // No list belongs to this sample: a press flips the flag, and the flag is visible only through
  // the focused look.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <DropdownInputView
      testID="opening"
      label="Trading experience"
      placeholder="Choose an answer"
      focused={isOpen}
      onPress={() => setIsOpen(!isOpen)}
    />
  );
};

/**
 * value is renamed to initial because it only seeds the state; an absent one becomes an empty
 * string, which keeps the field controlled from the start. The texts before the spread are
 * defaults that a sample can replace, whereas value and onChangeText come after it, so the local
 * state stays in charge.
 */
const Search = ({ value: initial = '', ...props }: Partial<Parameters<typeof SearchInputView>[0]>) => {
  const [value, setValue] = useState(initial);
  return (
    <SearchInputView
      placeholder="Search trades"
      clearAccessibilityLabel="Clear"
      {...props}
      value={value}
      onChangeText={setValue}
    />
  );
};

/**
 * Long German texts, an Arabic placeholder and the View of width 180 are there to put labels,
 * values and placeholders under pressure for room and direction.
 */
export const DropdownsPage = () => (
  <>
    <Section title="Dropdown">
      <OpeningDropdown />
      <DropdownInputView label="Account type" value="Spread betting" leftIcon="Candle" onPress={press} />
      <DropdownInputView
        label="Account currency"
        value="Bitcoin"
        renderLeftIcon={renderCoin}
        onLabelInfoPress={press}
        onPress={press}
      />
      <DropdownInputView
        label="Open picker"
        placeholder="Choose a country"
        leftIcon="World"
        focused
        onPress={press}
      />
      <DropdownInputView
        label="Nationality"
        placeholder="Choose a country"
        leftIcon="World"
        error
        errorMessage="Choose your nationality"
        onPress={press}
      />
      <DropdownInputView
        label="Country of residence"
        value="Cyprus"
        leftIcon="World"
        disabled
        onLabelInfoPress={press}
      />
      <DropdownInputView label="Identifier" placeholder="Choose a document" disabled />
    </Section>
    <Section title="Dropdown, large">
      <DropdownInputView size="Large" label="Account type" value="CFD" leftIcon="Candle" onPress={press} />
      <DropdownInputView
        size="Large"
        label="Place of birth"
        placeholder="Choose a country"
        error
        errorMessage="Choose the country in which you were born"
        onPress={press}
      />
      <DropdownInputView
        size="Large"
        label="Staatsangehörigkeit, wie sie in Ihrem Reisepass eingetragen ist"
        value="Vereinigtes Königreich Großbritannien und Nordirland"
        leftIcon="World"
        onLabelInfoPress={press}
        onPress={press}
      />
    </Section>
    <Section title="Search">
      <Search testID="search" />
      <Search value="EUR/USD" />
      <Search value="Gold" isDisabled />
      <Search isDisabled />
      <Sample name="a placeholder that is cut to fit">
        <Search placeholder="Search by instrument, order number, date or any other detail of a trade" />
        <View style={{ width: 180 }}>
          <Search placeholder="Nach Instrument oder Auftragsnummer suchen" />
        </View>
        <Search placeholder="ابحث عن أداة" />
      </Sample>
    </Section>
  </>
);

/*
 * Shows the phone number field and the country picker, both as working forms and in fixed states.
 * A local list of countries supplies names, prefixes, masks and flag descriptions, and small
 * accessor functions tell the generic components how to read a country. In both working forms a
 * selection is first held as pending and becomes the chosen country only on confirmation. Flags
 * are drawn as vector shapes from their colours, so no image files are needed.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { TextInputHandle } from '#/platform/controls/MaskedTextInput';
import { Path, Rect, Svg } from '#/platform/drawing/vectorShapes';
import { DropdownInputView } from '#/ui-kit/components/inputs/DropdownInputView';
import { CountryPickerBottomSheetView } from '#/ui-kit/components/phone-number/CountryPickerBottomSheetView';
import { PhoneNumberInputView } from '#/ui-kit/components/phone-number/PhoneNumberInputView';
import { Section } from '../Sections';

/**
 * A flag is described by horizontal stripes, vertical columns or a cross. The colours run from top
 * to bottom or from left to right; a cross names its ground, the edge of its arms and the line
 * inside them.
 */
type Flag = { stripes?: string[]; columns?: string[]; cross?: [ground: string, edge: string, line: string] };
type Country = Flag & { iso2: string; name: string; prefix: string; mask?: string };

const BLUE = '#0B4EA2';
const RED = '#CE1126';
const GREEN = '#14803C';
const WHITE = '#FFFFFF';
const YELLOW = '#FFCE00';
const BLACK = '#1D1D1B';

/**
 * Spreads the flag into the country, so the result is one flat object. Countries without a mask
 * get undefined, which the field receives as its inputMask.
 */
const country = (iso2: string, name: string, prefix: string, flag: Flag, mask?: string): Country => ({
  iso2,
  name,
  prefix,
  mask,
  ...flag,
});

/**
 * Sorted by name, with accented letters placed as their base letters. Prefixes may repeat, as +358
 * does for the Åland Islands and Finland, so a country must be identified by iso2.
 */
const COUNTRIES: Country[] = [
  country('AX', 'Åland Islands', '+358', { cross: [BLUE, YELLOW, RED] }),
  country('AM', 'Armenia', '+374', { stripes: [RED, BLUE, '#F2A800'] }),
  country('AT', 'Austria', '+43', { stripes: [RED, WHITE, RED] }),
  country('BE', 'Belgium', '+32', { columns: [BLACK, YELLOW, RED] }, '000 00 00 00'),
  country('BG', 'Bulgaria', '+359', { stripes: [WHITE, GREEN, RED] }),
  country('TD', 'Chad', '+235', { columns: [BLUE, YELLOW, RED] }),
  country('CI', "Côte d'Ivoire", '+225', { columns: ['#F77F00', WHITE, GREEN] }),
  country('DK', 'Denmark', '+45', { cross: [RED, WHITE, WHITE] }, '00 00 00 00'),
  country('EE', 'Estonia', '+372', { stripes: ['#0072CE', BLACK, WHITE] }),
  country('FI', 'Finland', '+358', { cross: [WHITE, BLUE, BLUE] }),
  country('FR', 'France', '+33', { columns: [BLUE, WHITE, RED] }, '0 00 00 00 00'),
  country('GA', 'Gabon', '+241', { stripes: [GREEN, YELLOW, BLUE] }),
  country('DE', 'Germany', '+49', { stripes: [BLACK, RED, YELLOW] }),
  country('GN', 'Guinea', '+224', { columns: [RED, YELLOW, GREEN] }),
  country('HU', 'Hungary', '+36', { stripes: [RED, WHITE, GREEN] }, '00 000 0000'),
  country('IS', 'Iceland', '+354', { cross: [BLUE, WHITE, RED] }),
  country('ID', 'Indonesia', '+62', { stripes: [RED, WHITE] }),
  country('IE', 'Ireland', '+353', { columns: [GREEN, WHITE, '#FF883E'] }),
  country('IT', 'Italy', '+39', { columns: [GREEN, WHITE, RED] }, '000 000 0000'),
  country('LV', 'Latvia', '+371', { stripes: ['#9E3039', WHITE, '#9E3039'] }),
  country('LT', 'Lithuania', '+370', { stripes: [YELLOW, GREEN, RED] }),
  country('LU', 'Luxembourg', '+352', { stripes: [RED, WHITE, '#00A1DE'] }),
  country('ML', 'Mali', '+223', { columns: [GREEN, YELLOW, RED] }),
  country('MU', 'Mauritius', '+230', { stripes: [RED, BLUE, YELLOW, GREEN] }),
  country('MC', 'Monaco', '+377', { stripes: [RED, WHITE] }),
  country('NL', 'Netherlands', '+31', { stripes: ['#AE1C28', WHITE, '#21468B'] }),
  country('NG', 'Nigeria', '+234', { columns: [GREEN, WHITE, GREEN] }),
  country('NO', 'Norway', '+47', { cross: [RED, WHITE, BLUE] }),
  country('PE', 'Peru', '+51', { columns: [RED, WHITE, RED] }),
  country('PL', 'Poland', '+48', { stripes: [WHITE, RED] }, '000 000 000'),
  country('RO', 'Romania', '+40', { columns: [BLUE, YELLOW, RED] }),
  country('SL', 'Sierra Leone', '+232', { stripes: [GREEN, WHITE, '#0072C6'] }),
  country('SE', 'Sweden', '+46', { cross: ['#006AA7', YELLOW, YELLOW] }, '00 000 00 00'),
  country('UA', 'Ukraine', '+380', { stripes: ['#0057B7', '#FFD700'] }),
  country('YE', 'Yemen', '+967', { stripes: [RED, WHITE, BLACK] }),
];

/**
 * The exclamation mark asserts a match, so pass only codes from the list; another code would
 * return undefined and fail later, where a property is read.
 */
const findCountry = (iso2: string): Country => COUNTRIES.find((one) => one.iso2 === iso2)!;

/**
 * Splits a side into equal bands, one for each colour. Three stripes over 18 are 6 long and start
 * at 0, 6 and 12; four are 4.5 long. Missing colours default to an empty list and give no bands,
 * so the caller need not check which kind of flag it has.
 */
const divide = (colors: string[] = [], side: number) =>
  colors.map((color, index) => {
    const length = side / colors.length;
    return { color, start: index * length, length };
  });

/**
 * Draws in a fixed space of 24 by 18 and scales it to the size asked for, keeping the ratio of 4
 * to 3: a size of 20 is 15 high. The start of a band is its key because colours can repeat within
 * a flag. The cross is drawn twice, 5 wide and then 2.5 wide on top, leaving 1.25 of the edge
 * colour on either side. The faint outline comes last, over the colours, so that white areas
 * remain distinct from a white page.
 */
const renderFlag = ({ stripes, columns, cross }: Country, { size }: { size: number }) => (
  <View style={{ width: size, height: size * 0.75, borderRadius: 2, overflow: 'hidden' }}>
    <Svg width={size} height={size * 0.75} viewBox="0 0 24 18">
      {divide(stripes, 18).map(({ color, start, length }) => (
        <Rect key={start} y={start} width={24} height={length} fill={color} />
      ))}
      {divide(columns, 24).map(({ color, start, length }) => (
        <Rect key={start} x={start} width={length} height={18} fill={color} />
      ))}
      {cross && (
        <>
          <Rect width={24} height={18} fill={cross[0]} />
          <Path d="M9 0v18M0 9h24" stroke={cross[1]} strokeWidth={5} />
          <Path d="M9 0v18M0 9h24" stroke={cross[2]} strokeWidth={2.5} />
        </>
      )}
      <Rect width={24} height={18} rx={3} fill="none" stroke="#03142E" strokeOpacity={0.2} strokeWidth={1} />
    </Svg>
  </View>
);

const getName = ({ name }: Country) => name;
const getPrefix = ({ prefix }: Country) => prefix;
const getId = ({ iso2 }: Country) => iso2;
/**
 * Given to the residence picker in place of the prefix accessor, since a dialling code has no
 * meaning for a place of residence.
 */
const getNothing = () => '';
const describeNoMatch = (query: string) => `No country matches “${query}”`;

const SEARCH = {
  searchPlaceholder: 'Search by country',
  searchEmptyState: describeNoMatch,
  searchClearAccessibilityLabel: 'Clear search',
};

/**
 * Everything about the picker that does not depend on state, shared by the working field and the
 * fixed ones. iso2 serves both as option id and as list key, because it is unique in the list.
 */
const PICKER = {
  countryOptions: COUNTRIES,
  getCountryNameFromOption: getName,
  getCountryPrefixFromOption: getPrefix,
  getCountryOptionId: getId,
  countryPickerGetKeyFromOption: getId,
  renderCountryIcon: renderFlag,
  countryPickerTitle: 'Country code',
  countryPickerConfirmButtonText: 'Confirm',
  countryPickerSearchPlaceholder: 'Search by country or code',
  countryPickerSearchEmptyState: describeNoMatch,
  countryPickerSearchClearAccessibilityLabel: 'Clear search',
};

/** The whole field as a registration uses it: another country brings another mask and an empty number. */
const PhoneField = ({ testID }: { testID: string }) => {
  const input = useRef<TextInputHandle>(null);
  // The country whose prefix and mask the field uses. It changes only on confirmation, so browsing
  // in the picker leaves the field alone.
  const [chosen, setChosen] = useState(findCountry('FR'));
  // The selection inside the open picker, which has no effect on the field until it is confirmed.
  const [pending, setPending] = useState(chosen);
  const [isOpen, setIsOpen] = useState(false);
  // Keeps both values that the field reports, the number and the text as typed, and the helper
  // text shows them together. At first typed is empty, so the helper line appears only after an
  // edit.
  const [phone, setPhone] = useState({ number: '612345678', typed: '' });
  return (
    <PhoneNumberInputView
      {...PICKER}
      testID={testID}
      inputRef={input}
      label="Phone number"
      placeholder="Your mobile number"
      helperText={phone.typed && `Number ${phone.number}, typed ${phone.typed}`}
      inputMask={chosen.mask}
      phoneNumberValue={phone.number}
      onChangePhoneNumber={(number, typed) => setPhone({ number, typed })}
      countryPrefixValue={chosen}
      onCountryPrefixPress={() => {
        // Starts the picker from the chosen country, which discards a selection left over from an
        // earlier opening that was closed without confirming.
        setPending(chosen);
        setIsOpen(true);
      }}
      countryPickerVisible={isOpen}
      countryPickerSelectedOption={pending}
      countryOptionSelected={setPending}
      onCountryPickerClose={() => setIsOpen(false)}
      onCountryPickerConfirm={() => {
        // The new country, the emptied number and the closed picker belong to one confirmation.
        // Nothing compares the countries, so confirming the same one empties the number too.
        setChosen(pending);
        setPhone({ number: '', typed: '' });
        // Clears the text in the native input through its handle, besides the state. The optional
        // calls skip this when no input is attached or the handle has no setText.
        input.current?.setText?.('');
        setIsOpen(false);
      }}
    />
  );
};

/**
 * The same picker without a phone number: a dropdown opens the sheet, and the sheet reports back
 * through the pending country. Before a choice there is no name and no icon function, so the
 * dropdown has only its placeholder to show.
 */
const CountryField = () => {
  const [chosen, setChosen] = useState<Country>();
  const [pending, setPending] = useState<Country>();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <DropdownInputView
        testID="residence"
        label="Country of residence"
        placeholder="Choose a country"
        value={chosen?.name}
        renderLeftIcon={chosen && ((icon) => renderFlag(chosen, icon))}
        focused={isOpen}
        onPress={() => setIsOpen(true)}
      />
      <CountryPickerBottomSheetView
        {...SEARCH}
        testID="countries"
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        title="Country of residence"
        options={COUNTRIES}
        selectedOption={pending}
        onOptionSelected={setPending}
        confirmButtonText="Confirm"
        onOptionConfirm={() => {
          // Copies the pending country to the dropdown and then closes the sheet; closing it in
          // another way leaves the dropdown as it was.
          setChosen(pending);
          setIsOpen(false);
        }}
        renderCountryIcon={renderFlag}
        getCountryNameFromOption={getName}
        getCountryPrefixFromOption={getNothing}
      />
    </>
  );
};

/**
 * Base props for the samples that do not react: the number is fixed and changes are ignored. It is
 * spread first in each sample, so a phoneNumberValue written after it replaces the empty one.
 */
const still = { ...PICKER, phoneNumberValue: '', onChangePhoneNumber: () => {} };

/**
 * The first section keeps state and can be used; the others vary one field by helper text, error,
 * disabled state, size and script. The large Polish sample passes its mask directly, because a
 * mask is not derived from countryPrefixValue here.
 */
export const PhoneNumberPage = () => (
  <>
    <Section title="With its country picker">
      <PhoneField testID="phone" />
      <CountryField />
    </Section>
    <Section title="States">
      <PhoneNumberInputView
        {...still}
        label="Phone number"
        placeholder="Your mobile number"
        helperText="We send a code to this number."
        countryPrefixValue={findCountry('SE')}
        onInfoPress={() => {}}
      />
      <PhoneNumberInputView
        {...still}
        label="Phone number"
        phoneNumberValue="70123"
        errorText="This number is too short"
        countryPrefixValue={findCountry('IS')}
      />
      <PhoneNumberInputView
        {...still}
        label="Phone number"
        phoneNumberValue="171 2345678"
        isDisabled
        countryPrefixValue={findCountry('DE')}
      />
    </Section>
    <Section title="Large">
      <PhoneNumberInputView
        {...still}
        size="LG"
        label="Phone number"
        phoneNumberValue="612345678"
        inputMask="000 000 000"
        helperText="We send a code to this number."
        countryPrefixValue={findCountry('PL')}
      />
      <PhoneNumberInputView
        {...still}
        size="LG"
        label="رقم الهاتف"
        placeholder="رقم هاتفك المحمول"
        errorText="أدخل رقم هاتفك"
        countryPrefixValue={findCountry('YE')}
      />
    </Section>
  </>
);

/*
 * Shows the country chosen for a nationality or birth field and lets the user change it in a
 * picker sheet. A tap in the sheet sets pending, and the step hears of it when the user confirms.
 * The field itself shows the answer found through field.value, so the step stays the owner and a
 * dismissed sheet changes nothing.
 */
import { observer } from 'mobx-react-lite';
import { type Ref, useState } from 'react';
import type { ViewInstance } from 'react-native';
import { FlagImage } from '#/features/countries/components/FlagImage';
import { useStores } from '#/root/useStores';
import { DropdownInputView } from '#/ui-kit/components/inputs/DropdownInputView';
import { CountryPickerBottomSheetView } from '#/ui-kit/components/phone-number/CountryPickerBottomSheetView';
import type { KycAnswerOption } from '../../logic/kycFields';
import type { KycCountryBlock } from '../../logic/kycNationalityFields';
import { listCountries, localiseCountry } from '../../logic/localiseCountries';
import type { InternalKycNationalityStep } from '../../view-models/InternalKycNationalityStep';
import { kycNationalityTestIds } from './kycNationalityTestIds';

const getId = ({ id }: KycAnswerOption) => id;
const getName = ({ title }: KycAnswerOption) => title;
/**
 * The picker asks for a prefix with each country, and here there is none to show.
 */
const getNoPrefix = () => '';
const renderFlag = ({ id }: KycAnswerOption, { size }: { size: number }) => (
  <FlagImage iso2={id} size={size} />
);

type CountryFieldViewProps = {
  step: InternalKycNationalityStep;
  field: KycCountryBlock;
  inputRef: Ref<ViewInstance>;
};

export const CountryFieldView = observer(function CountryFieldView({
  step,
  field,
  inputRef,
}: CountryFieldViewProps) {
  const { locale, strings } = useStores().localeStore;
  const { kycNationalityScreen: texts, registerCorScreen } = strings;
  const [isOpen, setIsOpen] = useState(false);
  // Empty until the field is first pressed, which is when the list gets built.
  const [countries, setCountries] = useState<KycAnswerOption[]>([]);
  const [pending, setPending] = useState<KycAnswerOption>();
  // Undefined while the value matches none of the answers; the field then shows its placeholder
  // and no flag.
  const chosen = field.answers.find(({ id }) => id === field.value);
  // Any other id is treated as the place of birth, for the texts and the test id alike.
  const isNationality = field.id === 'nationality';
  const { label, placeholder } = isNationality ? texts.countryOfNationality : texts.placeOfBirth;
  const testID = kycNationalityTestIds[isNationality ? 'countryOfNationalityInput' : 'placeOfBirthInput'];
  const error = step.getError(field.id);
  const picker = registerCorScreen.countryPicker;
  return (
    <>
      <DropdownInputView
        testID={testID}
        inputRef={inputRef}
        size="Large"
        label={label}
        placeholder={placeholder}
        value={chosen && localiseCountry(chosen, locale).title}
        renderLeftIcon={chosen && ((icon) => renderFlag(chosen, icon))}
        focused={isOpen}
        disabled={step.isSending}
        error={error !== undefined}
        errorMessage={error}
        onPress={() => {
          // Here, and not whenever something is typed: there are many.
          setCountries(listCountries(field, locale));
          // Each opening starts from the saved answer. With DE saved, a tap on FR and then a
          // dismissal, the next opening has DE selected again.
          setPending(chosen);
          setIsOpen(true);
        }}
      />
      <CountryPickerBottomSheetView
        testID={`${testID}.picker`}
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        title={picker.title}
        options={countries}
        selectedOption={pending}
        getOptionId={getId}
        getCountryKeyFromOption={getId}
        getCountryNameFromOption={getName}
        getCountryPrefixFromOption={getNoPrefix}
        renderCountryIcon={renderFlag}
        onOptionSelected={setPending}
        confirmButtonText={picker.confirm}
        onOptionConfirm={() => {
          // A confirmation with nothing selected closes the sheet and leaves the answer as it was.
          if (pending) step.onAnswerSelect(field.id, pending.id);
          setIsOpen(false);
        }}
        searchPlaceholder={picker.placeholder}
        searchEmptyState={picker.empty}
        searchClearAccessibilityLabel={picker.a11yLabel}
      />
    </>
  );
});

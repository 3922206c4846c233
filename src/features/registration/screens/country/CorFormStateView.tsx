/*
 * Draws the form in which the user picks a country and an account type, and keeps no state of its
 * own. Values, visibility flags and handlers come from the view model, and `observer` redraws the
 * form when something it read has changed. A press on a field calls the view model's open handler;
 * the flag it raises marks the field as focused and, for the country, shows the sheet. The sheet
 * works on `pendingCountry` while the field shows `selectedCountry`, so a choice in the list can
 * differ from the one in the form.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { FlagImage } from '#/features/countries/components/FlagImage';
import { Appearing } from '#/platform/animation/Appearing';
import { BannerView } from '#/ui-kit/components/banners/BannerView';
import { DropdownInputView } from '#/ui-kit/components/inputs/DropdownInputView';
import { FormLayoutView } from '#/ui-kit/components/layout/FormLayoutView';
import { CountryPickerBottomSheetView } from '#/ui-kit/components/phone-number/CountryPickerBottomSheetView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { CountryOption } from '../../logic/RegisterFormSchema';
import type { RegisterCorScreenViewModel } from '../../view-models/RegisterCorScreenViewModel';
import { CorAccountTypePickerView } from './CorAccountTypePickerView';
import { registerCorScreenTestIds as testIds } from './registerCorScreenTestIds';

/**
 * These getters and `renderFlag` stand outside the component, so the picker gets the same
 * functions at each render.
 */
const getName = ({ name }: CountryOption) => name;
/**
 * Used both as the option id and as the country key, so `iso2` has to be unique among the options.
 */
const getCode = ({ iso2 }: CountryOption) => iso2;
/**
 * The phone step gives the picker a dial code here. A plain choice of country has none to show.
 */
const getNoPrefix = () => '';
const renderFlag = ({ iso2 }: CountryOption, { size }: { size: number }) => (
  <FlagImage iso2={iso2} size={size} />
);

/**
 * `undefined` alone hides the notice: an empty text would still show a banner, with nothing in it.
 * The fallback for `label` is needed because the banner element is created even while it is
 * hidden.
 */
const Notice = ({ text, testID }: { text: string | undefined; testID: string }) => (
  <Appearing isShown={text !== undefined}>
    <BannerView testID={testID} type="info" icon="Information" hasBorder label={text ?? ''} />
  </Appearing>
);

export const CorFormStateView = observer(({ vm }: { vm: RegisterCorScreenViewModel }) => {
  const styles = useStyles();
  // Taken apart inside the observed render, where MobX tracks the reads. Values read outside it
  // would not redraw the form.
  const { strings, selectedCountry, selectedLegalEntity } = vm;
  const { countryField, countryPicker, accountTypeField, accountTypePicker } = strings;
  // Either choice may still be missing: without a country the field gets neither a value nor a
  // flag. The legal entity is a key, not a text, so its label is looked up in
  // `accountTypePicker.options`. The live region stays mounted around both notices, so that a
  // screen reader can announce one that appears later.
  return (
    <FormLayoutView
      title={strings.title}
      subtitle={strings.subtitle}
      buttonText={strings.continueButton}
      buttonTestID={testIds.continueButton}
      isDisabled={!vm.isContinueEnabled}
      isLoading={vm.isContinueLoading}
      onSubmit={vm.onContinuePress}
    >
      <DropdownInputView
        testID={testIds.countryInput}
        label={countryField.label}
        placeholder={countryField.placeholder}
        value={selectedCountry?.name}
        renderLeftIcon={
          selectedCountry &&
          (() => (
            <View style={styles.flag}>
              <FlagImage iso2={selectedCountry.iso2} size={24} />
            </View>
          ))
        }
        focused={vm.countryPickerVisible}
        onPress={vm.onCountryPickerOpen}
      />
      <View style={styles.column}>
        <DropdownInputView
          testID={testIds.accountTypeInput}
          label={accountTypeField.label}
          placeholder={accountTypeField.placeholder}
          value={selectedLegalEntity && accountTypePicker.options[selectedLegalEntity]}
          focused={vm.accountTypePickerVisible}
          onPress={vm.onAccountTypePickerOpen}
        />
        <View accessibilityLiveRegion="polite" style={styles.column}>
          <Notice testID={testIds.accountTypeHint} text={vm.legalEntityHint} />
          <Notice
            testID={testIds.webHandOffBanner}
            text={vm.willHandOffToWeb ? strings.webHandOffBanner : undefined}
          />
        </View>
      </View>
      <CountryPickerBottomSheetView
        testID={testIds.countryPicker}
        visible={vm.countryPickerVisible}
        onClose={vm.onCountryPickerClose}
        title={countryPicker.title}
        options={vm.countryOptions}
        selectedOption={vm.pendingCountry}
        getOptionId={getCode}
        getCountryKeyFromOption={getCode}
        getCountryNameFromOption={getName}
        getCountryPrefixFromOption={getNoPrefix}
        renderCountryIcon={renderFlag}
        onOptionSelected={vm.onCountrySelected}
        confirmButtonText={countryPicker.confirm}
        onOptionConfirm={vm.onCountryPickerConfirm}
        searchPlaceholder={countryPicker.placeholder}
        searchEmptyState={countryPicker.empty}
        searchClearAccessibilityLabel={countryPicker.a11yLabel}
      />
      <CorAccountTypePickerView vm={vm} />
    </FormLayoutView>
  );
});

/**
 * The negative margin takes `spacing[4]` off the flag's height in the layout, above and below. If
 * that step is 4, a flag of 24 counts as 24 - 2 * 4 = 16.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  // Higher than a line of text, but the field is as high as any other.
  flag: { marginVertical: -spacing[4] },
  column: { gap: spacing[12] },
}));

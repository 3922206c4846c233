/*
 * Lets the user search for an address and pick a suggestion by touch or by keyboard. Typed text
 * goes to the step, whose search holds the text, the suggestions and the state of the lookup; this
 * view only draws them. A pick goes back to the step, which does the rest. Beneath the box appear
 * a short status, the list or an error banner, depending on that state.
 */
import { observer } from 'mobx-react-lite';
import { type Ref, useCallback, useId } from 'react';
import { View } from 'react-native';
import { getComboBoxProps } from '#/platform/accessibility/comboBox';
import { keepFocus } from '#/platform/accessibility/keepFocus';
import { Appearing } from '#/platform/animation/Appearing';
import type { TextInputHandle } from '#/platform/controls/MaskedTextInput';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { findFieldBeside } from '#/platform/keyboard/keyboardFields';
import { loadLater } from '#/platform/loading/loadLater';
import { useStores } from '#/root/useStores';
import { BannerView } from '#/ui-kit/components/banners/BannerView';
import { TextInputView } from '#/ui-kit/components/inputs/TextInputView';
import { useSuggestionKeys } from '#/ui-kit/components/inputs/useSuggestionKeys';
import { useHardwareBackHandler } from '#/ui-kit/components/sheets/useHardwareBackHandler';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ADDRESS_SEARCH_FIELD_ID } from '../../logic/kycAddressFields';
import type { InternalKycResidentialAddressStep } from '../../view-models/InternalKycResidentialAddressStep';
import { kycResidentialAddressTestIds } from './kycResidentialAddressTestIds';

// It brings animations along.
const AutoSuggestBoxView = loadLater(
  async () => (await import('#/ui-kit/components/inputs/AutoSuggestBoxView')).AutoSuggestBoxView,
);

/**
 * Shared by the box and the list, and the base for the ids of the status and the error.
 */
const testID = kycResidentialAddressTestIds.addressSearchInput;

type AddressSearchViewProps = {
  step: InternalKycResidentialAddressStep;
  inputRef: Ref<TextInputHandle>;
};

/** The search box. What it finds pushes away the rest of the form, so that a long list scrolls with it. */
export const AddressSearchView = observer(function AddressSearchView({
  step,
  inputRef,
}: AddressSearchViewProps) {
  const styles = useStyles();
  const texts = useStores().localeStore.strings.kycResidentialAddressScreen.addressSearch;
  const { search } = step;
  const { hasFoundNothing, hasLookupFailed, isSearching, suggestions, text } = search;
  // Ties the input to its list for assistive technology: the same id goes into the combo box props
  // and onto the list.
  const listId = useId();
  // Used for a tap on a row as well as for a choice by key, so both put the keyboard away before
  // the step takes the suggestion.
  const choose = (suggestion: string) => {
    dismissKeyboard();
    step.onAddressSuggestionSelect(suggestion);
  };
  // The marked suggestion is shared as well: the keys move it, the list highlights it and the
  // input's accessibility props report it.
  const { marked, handleKeyPress } = useSuggestionKeys(suggestions, choose);
  const isOpen = suggestions.length > 0;
  // Resets the search with the text it already has, so what the user typed stays in the box.
  // Returning true tells the system that the back press has been dealt with. The handler is active
  // only while suggestions are shown; otherwise back does its usual work.
  const closeSuggestions = useCallback(() => {
    search.reset(search.text);
    return true;
  }, [search]);
  // The way back would otherwise leave the step.
  useHardwareBackHandler(closeSuggestions, isOpen);
  // Suggestions on screen silence the searching text, so a further search does not flicker beneath
  // them. With neither case the status is false and its line is hidden, but the live region around
  // it stays mounted, so that a screen reader can announce the next text.
  const status = (isSearching && !isOpen && texts.searching) || (hasFoundNothing && texts.nothingFound);
  return (
    <View {...keepFocus}>
      <TextInputView
        {...getComboBoxProps({ listId, isOpen, marked })}
        testID={testID}
        inputRef={inputRef}
        size="LG"
        label={texts.label}
        placeholder={texts.placeholder}
        value={text}
        errorText={step.getError(ADDRESS_SEARCH_FIELD_ID)}
        isDisabled={step.isSending}
        autoComplete="off"
        textContentType="none"
        autoCorrect={false}
        returnKeyType="search"
        submitBehavior="submit"
        onChangeText={step.onAddressSearchChange}
        onKeyPress={handleKeyPress}
        onSubmitEditing={() => step.showManualFields && findFieldBeside(1)?.focus()}
      />
      <View accessibilityLiveRegion="polite">
        <Appearing isShown={Boolean(status)} style={styles.part}>
          <TextView testID={`${testID}.helper`} preset="Label/XS" color="secondary">
            {status}
          </TextView>
        </Appearing>
      </View>
      {isOpen && (
        <AutoSuggestBoxView
          id={listId}
          testID={testID}
          accessibilityLabel={texts.label}
          suggestions={suggestions}
          marked={marked}
          suggestionItemMinHeight={styles.rowHeight}
          onSuggestionSelect={choose}
          style={styles.suggestions}
        />
      )}
      {hasLookupFailed && (
        <View accessibilityLiveRegion="polite" style={styles.part}>
          <BannerView
            testID={`${testID}.lookupError`}
            type="error"
            icon="AlertTriangle"
            label={texts.lookupError}
          />
        </View>
      )}
    </View>
  );
});

/**
 * The row height is a number and not a style: the list takes it as the minimum height of a
 * suggestion.
 */
const useStyles = makeStyles(({ theme: { radius, spacing } }) => ({
  part: { marginTop: spacing[8] },
  suggestions: { marginTop: spacing[8], borderRadius: radius.sm, overflow: 'hidden' },
  rowHeight: spacing[40],
}));

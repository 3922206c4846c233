/*
 * Draws the text field of the older search, with its text kept in the view model. Typing,
 * submitting and clearing all go to the model, and the field shows whatever text comes back.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { CloseIconSVG, SearchIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseInput } from '#/legacy-ui/components/inputs/BaseInput';
import { useStrings } from '#/localisation/useStrings';
import { useTextInputAutoFocusOnTransitionEnd } from '#/platform/keyboard/useTextInputAutoFocusOnTransitionEnd';
import { searchHistoryTestIds } from '../../../components/historyTestIds';
import type { SearchHistoryScreenViewModelLegacy } from '../../../view-models/legacy/SearchHistoryScreenViewModelLegacy';

export const SearchHistoryInput = observer(({ model }: { model: SearchHistoryScreenViewModelLegacy }) => {
  // The ref has two uses: the hook works on the field through it, and a press on the search icon
  // focuses the field. It is null until the field is mounted, hence the optional call below.
  const { inputRef: input } = useTextInputAutoFocusOnTransitionEnd();
  const { placeholder, a11yClearLabel } = useStrings().historyScreen.searchHistory.textInput;
  return (
    <View style={styles.field}>
      <BaseInput
        ref={input}
        testID={searchHistoryTestIds.textInput}
        value={model.searchText}
        onChangeText={model.onChangeText}
        onSubmitEditing={model.onSubmitEditing}
        placeholder={placeholder}
        returnKeyType="search"
        LeftIcon={SearchIconSVG}
        onLeftIconPress={() => input.current?.focus()}
        RightIcon={CloseIconSVG}
        showRightIcon={model.searchText !== ''}
        onRightIconPress={model.onClearInput}
        rightIconAccessibilityLabel={a11yClearLabel}
      />
    </View>
  );
});

const styles = StyleSheet.create({ field: { paddingHorizontal: 16 } });

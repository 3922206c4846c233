/*
 * Shows a search input whose text lives in the caller's value store, not here. Typing and the
 * clear icon both write to that store, and observer draws the field again with the new value. The
 * ref from the focus hook also serves the search icon, which puts the cursor in the field.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CloseIconSVG, SearchIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseInput } from '#/legacy-ui/components/inputs/BaseInput';
import { useStrings } from '#/localisation/useStrings';
import { useTextInputAutoFocusOnTransitionEnd } from '#/platform/keyboard/useTextInputAutoFocusOnTransitionEnd';
import type { ValueStore } from '#/state/ValueStore';

type SearchScreenInputViewProps = {
  valueStore: ValueStore<string>;
  placeholder: string;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

export const SearchScreenInputView = observer(
  ({ valueStore, placeholder, style, testID }: SearchScreenInputViewProps) => {
    const { inputRef: input } = useTextInputAutoFocusOnTransitionEnd();
    const { clearableInput } = useStrings();
    // The clear icon goes by the exact empty string, so a lone space already shows it. The
    // caller's style comes second and wins over the padding.
    return (
      <View style={[styles.field, style]}>
        <BaseInput
          ref={input}
          value={valueStore.value}
          onChangeText={valueStore.setValue}
          placeholder={placeholder}
          LeftIcon={SearchIconSVG}
          onLeftIconPress={() => input.current?.focus()}
          RightIcon={CloseIconSVG}
          showRightIcon={valueStore.value !== ''}
          onRightIconPress={() => valueStore.setValue('')}
          rightIconAccessibilityLabel={clearableInput.clear}
          testID={testID}
        />
      </View>
    );
  },
);

const styles = StyleSheet.create({ field: { paddingHorizontal: 16 } });

import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, type TextInputInstance, View, type ViewStyle } from 'react-native';
import { CloseIconSVG, SearchIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseInput } from '#/legacy-ui/components/inputs/BaseInput';
import { useStrings } from '#/localisation/useStrings';
import type { ValueStore } from '#/state/ValueStore';

type SearchScreenInputViewProps = {
  valueStore: ValueStore<string>;
  placeholder: string;
  style?: StyleProp<ViewStyle>;
  testID: string;
};

/** The keyboard comes once the screen has slid in. */
const FOCUS_DELAY_MS = 500;

export const SearchScreenInputView = observer(
  ({ valueStore, placeholder, style, testID }: SearchScreenInputViewProps) => {
    const input = useRef<TextInputInstance>(null);
    const { clearableInput } = useStrings();
    useEffect(() => {
      const timer = setTimeout(() => input.current?.focus(), FOCUS_DELAY_MS);
      return () => clearTimeout(timer);
    }, []);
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

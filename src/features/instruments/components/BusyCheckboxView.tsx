import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { CheckboxAddView } from '#/ui-kit/components/checkboxes/CheckboxAddView';
import type { CheckboxViewProps } from '#/ui-kit/components/checkboxes/CheckboxView';

type BusyCheckboxViewProps = CheckboxViewProps & { isBusy: boolean; wrapperStyle?: StyleProp<ViewStyle> };

/**
 * A plus that turns into a check mark, with a spinner over it while the change is on its way. The box stays below:
 * it keeps a second tap from what lies behind, and the keyboard's place.
 */
export const BusyCheckboxView = ({ isBusy, wrapperStyle, ...props }: BusyCheckboxViewProps) => (
  <View style={wrapperStyle}>
    <CheckboxAddView
      {...props}
      {...(isBusy && { checkboxStyle: styles.hidden })}
      accessibilityState={{ checked: props.checked, busy: isBusy }}
    />
    {isBusy && (
      <View style={styles.cover}>
        <SpinnerView testID={props.testID && `${props.testID}.spinner`} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  hidden: { opacity: 0 },
  cover: { position: 'absolute', top: 0, bottom: 0, end: 0, justifyContent: 'center', pointerEvents: 'none' },
});

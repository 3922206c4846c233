/*
 * Shows the legal entities as a radio list in a bottom sheet. The view keeps no state: a tap
 * reports the entity to the view model, whose pendingLegalEntity then decides which row is marked.
 * Confirming and closing are separate callbacks, so a tap by itself doesn't close the sheet from
 * here.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { RegisterCorScreenViewModel } from '../../view-models/RegisterCorScreenViewModel';
import { registerCorScreenTestIds as testIds } from './registerCorScreenTestIds';

export const CorAccountTypePickerView = observer(({ vm }: { vm: RegisterCorScreenViewModel }) => {
  const styles = useStyles();
  // The labels are looked up by entity, so each entity that the view model offers needs its text
  // in options.
  const { title, options, confirmButton } = vm.strings.accountTypePicker;
  return (
    <BottomSheetView
      testID={testIds.accountTypePicker}
      visible={vm.accountTypePickerVisible}
      onClose={vm.onAccountTypePickerClose}
      headerTitle={title}
      primaryButton={{ text: confirmButton, onPress: vm.onAccountTypePickerConfirm }}
    >
      <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.list}>
        {vm.legalEntityOptions.map((entity, index) => (
          <SingleSelectionRowView
            key={entity}
            testID={`${testIds.accountTypePicker}.option.${index}`}
            size="md"
            mode="default"
            label={options[entity]}
            labelNumberOfLines={1}
            selected={entity === vm.pendingLegalEntity}
            onPress={() => vm.onAccountTypeSelected(entity)}
          />
        ))}
      </View>
    </BottomSheetView>
  );
});

/**
 * It may stand below the component because it is called only on rendering, after the module has
 * been evaluated.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({ list: { gap: spacing[8] } }));

/*
 * Offers the options of the pressed select field, in the redesigned sheet or in the older modal,
 * as the kit's flag says. Either way the view model holds the row and the visibility, and it is
 * told of the choice.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { SheetBodyView } from '#/legacy-ui/components/modals/SheetBodyView';
import { useKit } from '#/ui-kit/KitProvider';
import { ChartIndicatorSettingsDropdownSheetView } from '../../../components/indicators/settings/ChartIndicatorSettingsDropdownSheetView';
import type { ChartIndicatorSettingsViewModel } from '../../../view-models/ChartIndicatorSettingsViewModel';

type Props = { viewModel: ChartIndicatorSettingsViewModel };

/** The choices of a select field. */
export const IndicatorSettingDropdown = observer(({ viewModel }: Props) => {
  const { selectRow: row, isSelectSheetVisible } = viewModel;
  // No hook of this component follows the early return, so the flag may change between renders
  // without upsetting the order of hooks.
  if (useKit().areSheetsRedesigned) return <ChartIndicatorSettingsDropdownSheetView viewModel={viewModel} />;
  // A press hands over just the value, and the modal stays until the view model turns the
  // visibility off. Values are the keys, so they must differ within a row.
  return (
    <BaseModal
      testID={`${row?.testId}.dropdown`}
      isShowing={isSelectSheetVisible}
      closeModal={viewModel.onSelectSheetClose}
      headerText={row?.label}
      headerStyle={styles.header}
      hideCloseButton
      safeArea="bottom"
    >
      <SheetBodyView>
        <View testID={`${row?.testId}.dropdownList`}>
          {row?.options.map(({ label, value }, index) => (
            <BaseButton
              key={value}
              testID={`${label}-${index}`}
              buttonType="Secondary"
              text={label}
              buttonStyles={styles.option}
              onPress={() => viewModel.onSelectOptionPress(value)}
            />
          ))}
        </View>
      </SheetBodyView>
    </BaseModal>
  );
});

const styles = { header: { marginBottom: 8 }, option: { marginTop: 8 } };

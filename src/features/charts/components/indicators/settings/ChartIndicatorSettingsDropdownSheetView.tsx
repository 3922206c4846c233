/*
 * Shows the options of the view model's selectRow as a radio group in a bottom sheet. A press goes
 * to onSelectOptionPress with the option's value; the mark moves when the row's selectedValue
 * does.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ChartIndicatorSettingsViewModel } from '../../../view-models/ChartIndicatorSettingsViewModel';

type Props = { viewModel: ChartIndicatorSettingsViewModel };

/** The choices of a select field. */
export const ChartIndicatorSettingsDropdownSheetView = observer(({ viewModel }: Props) => {
  // The row and the visibility are read apart. Without a row the sheet has no title and no
  // options, and the row's own test ID is used only while the sheet is visible. Each value is also
  // a key, so it must be unique within the row.
  const { selectRow: row, isSelectSheetVisible } = viewModel;
  return (
    <BottomSheetView
      testID={row && isSelectSheetVisible ? `${row.testId}.dropdown` : 'indicator-setting-dropdown'}
      visible={isSelectSheetVisible}
      headerTitle={row?.label}
      bottomInset={0}
      onClose={viewModel.onSelectSheetClose}
    >
      <View accessibilityRole="radiogroup" accessibilityLabel={row?.label} style={useStyles().options}>
        {row?.options.map(({ label, value }) => (
          <SingleSelectionRowView
            key={value}
            testID={`${row.testId}.dropdownItem.${value}`}
            mode="default"
            size="lg"
            label={label}
            selected={value === row.selectedValue}
            onPress={() => viewModel.onSelectOptionPress(value)}
          />
        ))}
      </View>
    </BottomSheetView>
  );
});

const useStyles = makeStyles(({ theme: { spacing } }) => ({ options: { gap: spacing[8] } }));

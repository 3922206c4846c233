/*
 * Renders the languages as a radio group in a scrollable bottom sheet. The view model owns the
 * visibility, the order of the names and the current choice; the component passes presses and
 * closing back to it and keeps only the measured header height. Because the component is an
 * observer and maps the options in its own render, a change of any of these observables draws the
 * sheet again.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { LanguagePickerViewModel } from '../view-models/LanguagePickerViewModel';

type LanguagePickerBottomSheetViewProps = {
  vm: LanguagePickerViewModel;
  /** Of the screen that opens the sheet. */
  testID: string;
};

export const LanguagePickerBottomSheetView = observer(
  ({ vm, testID }: LanguagePickerBottomSheetViewProps) => {
    const styles = useStyles();
    const { title } = useStrings().localisationModal;
    // The sheet reports the layout of its header, and the height comes back as the top padding of
    // the scrolled content. Without it the first languages would start underneath the header.
    const [headerHeight, onHeaderLayout] = useMeasuredHeight();
    // Prefix of the ids below: with `testID` 'settings' the row for Deutsch gets
    // 'settings.languagePicker.option.Deutsch'.
    const sheetId = `${testID}.languagePicker`;
    return (
      <BottomSheetView
        testID={sheetId}
        visible={vm.visible}
        onClose={vm.onClose}
        // The second tap of two would choose the language that rises under the finger.
        isShielded
        headerTitle={title}
        headerTitleProps={{ numberOfLines: 2 }}
        scrollable
        onHeaderLayout={onHeaderLayout}
      >
        <SheetScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingTop: headerHeight }}
        >
          <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.list}>
            {vm.sortedLanguageOptions.map((name) => (
              <SingleSelectionRowView
                key={name}
                testID={`${sheetId}.option.${name}`}
                size="md"
                mode="default"
                label={name}
                selected={name === vm.currentLanguageName}
                onPress={() => vm.onLanguageSelect(name)}
              />
            ))}
          </View>
        </SheetScrollView>
      </BottomSheetView>
    );
  },
);

/**
 * `gap` puts space between rows only, so none is added above the first or below the last.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({ list: { gap: spacing[8] } }));

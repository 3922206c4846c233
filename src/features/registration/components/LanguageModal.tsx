/*
 * Lists the languages as a group of radio buttons in a scrollable bottom sheet. The view model
 * holds the state: it says whether the sheet is visible, which languages there are and which one
 * is selected, and it receives the presses, the closing and the measured height of the header. Its
 * `modalPaddings` go to the scrolled content.
 */
import { observer } from 'mobx-react-lite';
import { useWindowDimensions, View } from 'react-native';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { LanguageModalViewModel } from '../view-models/LanguageModalViewModel';

type LanguageModalProps = { vm: LanguageModalViewModel; testID: string };

/** The sheet of languages. A press on a row applies its language, or first asks for a restart. */
export const LanguageModal = observer(({ vm, testID }: LanguageModalProps) => {
  const styles = useStyles();
  // The hook follows the window, so the limit on the sheet's height changes with a rotation. With
  // a height of 800 and a `spaceAbove` of 120 the content gets at most 680.
  const { height } = useWindowDimensions();
  const { title } = vm.strings;
  return (
    <BottomSheetView
      testID={`${testID}.languageModal`}
      visible={vm.visible}
      onClose={vm.onClose}
      headerTitle={title}
      scrollable
      maxDynamicContentSize={height - styles.spaceAbove}
      onHeaderLayout={({ nativeEvent }) => vm.onHeaderLayout(nativeEvent.layout.height)}
    >
      <SheetScrollView showsVerticalScrollIndicator={false} contentContainerStyle={vm.modalPaddings}>
        <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.list}>
          {vm.sortedLanguageOptions.map((name) => (
            <SingleSelectionRowView
              key={name}
              testID={`${testID}.languageModal.option.${name}`}
              size="lg"
              mode="default"
              rightIconSize={styles.markSize}
              label={name}
              selected={name === vm.selectedLanguage}
              onPress={() => vm.onLanguageSelect(name)}
            />
          ))}
        </View>
      </SheetScrollView>
    </BottomSheetView>
  );
});

/**
 * `spaceAbove` and `markSize` are plain numbers for props and sums, not styles for a view.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  spaceAbove: safePaddings.paddingTop + spacing[80],
  markSize: spacing[16],
  list: { gap: spacing[8], paddingBottom: spacing[8] },
}));

/*
 * Lays out the caller's rows as a radio group in a scrolling sheet, which takes its accessibility
 * label from the sheet's title.
 */
import { useWindowDimensions, View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ScrollingSheetView, type ScrollingSheetViewProps } from './ScrollingSheetView';

/**
 * `maxHeight` is left out because it is worked out here from the window.
 */
type SelectionSheetViewProps = Omit<ScrollingSheetViewProps, 'headerTitleProps' | 'info' | 'maxHeight'>;

/** Of the window's height. */
const MAX_HEIGHT = 0.6;

/** A sheet of choices. */
export const SelectionSheetView = ({ children, ...sheet }: SelectionSheetViewProps) => {
  const styles = useStyles();
  // The hook follows changes of the window, so the limit does too: a height of 800 allows 480.
  const { height } = useWindowDimensions();
  return (
    <ScrollingSheetView {...sheet} maxHeight={height * MAX_HEIGHT}>
      <View accessibilityRole="radiogroup" accessibilityLabel={sheet.headerTitle} style={styles.list}>
        {children}
      </View>
    </ScrollingSheetView>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  list: { gap: spacing[8], paddingBottom: spacing[16] },
}));

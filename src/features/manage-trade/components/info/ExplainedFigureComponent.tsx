/*
 * Draws the row of one figure and, next to it in the tree, the bottom sheet that explains it. A
 * press on the label hands the figure's type to the view model, and the sheet whose type equals
 * vm.tooltipType is the visible one. Closing goes through the view model as well, so no open state
 * is kept here.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { Derived } from '#/state/Derived';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InfoTabTooltipType, InfoTabViewModel } from '../../view-models/InfoTabViewModel';
import { InfoTabRowView } from './InfoTabRowView';

type ExplainedFigureComponentProps = {
  testID: string;
  vm: InfoTabViewModel;
  /**
   * Has to differ between the figures that share a view model, or one press would open two sheets.
   */
  type: InfoTabTooltipType;
  title: string;
  /**
   * Handed to the row unresolved. If it is a function, the read happens in the row, and a tick
   * leaves the sheet alone.
   */
  value: Derived<string>;
  description?: ReactNode;
  /** The rows of figures behind this one. */
  children?: ReactNode;
};

/** A figure with a sheet that says what it means and how it comes about. */
export const ExplainedFigureComponent = observer(
  ({ testID, vm, type, title, value, description, children }: ExplainedFigureComponentProps) => {
    const styles = useStyles();
    // Without a description or children their block is left out altogether, and with it the gap
    // that it would take in the sheet.
    return (
      <>
        <InfoTabRowView testID={testID} label={title} value={value} onPress={() => vm.onOpenTooltip(type)} />
        <BottomSheetView
          testID={`${testID}.sheet`}
          visible={vm.tooltipType === type}
          onClose={vm.onCloseTooltip}
          headerTitle={title}
          headerTitlePreset="Subheading/MD"
          bottomInset={0}
          contentStyle={styles.content}
        >
          {description && (
            <TextView preset="Body/SM" color="secondary">
              {description}
            </TextView>
          )}
          {children && <View style={styles.rows}>{children}</View>}
        </BottomSheetView>
      </>
    );
  },
);

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  content: { gap: spacing[16] },
  rows: { gap: spacing[16] },
}));

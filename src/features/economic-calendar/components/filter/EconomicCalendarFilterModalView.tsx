import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { EconomicCalendarFilterViewModel } from '../../view-models/EconomicCalendarFilterViewModel';
import { CountryFilterListView } from './CountryFilterListView';
import { calendarFilterTestIds } from './calendarFilterTestIds';
import { EconomicCalendarFilterTabsView } from './EconomicCalendarFilterTabsView';
import { ImpactFilterListView } from './ImpactFilterListView';

const testID = calendarFilterTestIds.modal;
const SNAP_POINTS = ['85%'];
const FULL_HEIGHT = { flex: 1 };
/** Rows reach from edge to edge, so that the frame of the one in focus has room. */
const SCROLLING = {
  showsVerticalScrollIndicator: false,
  contentContainerStyle: { paddingVertical: spacing[4], paddingHorizontal: spacing[16] },
};

type EconomicCalendarFilterModalViewProps = { viewModel: EconomicCalendarFilterViewModel };

/** Chooses which events the calendar shows, by their impact and by their country. */
export const EconomicCalendarFilterModalView = observer(
  ({ viewModel }: EconomicCalendarFilterModalViewProps) => {
    const [headerHeight, onHeaderLayout] = useMeasuredHeight();
    const [footerHeight, onFooterLayout] = useMeasuredHeight();
    const { apply, reset, title } = viewModel.filterLabels;
    const { onClosePress } = viewModel;
    // A browser's way back leaves the calendar while the sheet is open.
    useEffect(() => onClosePress, [onClosePress]);
    return (
      <BottomSheetView
        testID={testID}
        visible={viewModel.isFilterSheetVisible}
        onClose={onClosePress}
        headerTitle={title}
        renderHeaderBelow={() => (
          <EconomicCalendarFilterTabsView viewModel={viewModel} testID={`${testID}.tabs`} />
        )}
        scrollable
        snapPoints={SNAP_POINTS}
        enableDynamicSizing={false}
        containerStyle={FULL_HEIGHT}
        onHeaderLayout={onHeaderLayout}
        onFooterLayout={onFooterLayout}
        primaryButton={{ text: apply, onPress: viewModel.onApplyPress }}
        secondaryButton={{ text: reset, onPress: viewModel.onResetPress }}
      >
        {/* Beneath the header and the footer, the keyboard would reach rows that nobody sees. */}
        <View style={[styles.list, { marginTop: headerHeight, marginBottom: footerHeight }]}>
          {viewModel.selectedTab === 'impact' ? (
            <ImpactFilterListView viewModel={viewModel} scrolling={SCROLLING} testID={`${testID}.impact`} />
          ) : (
            <CountryFilterListView viewModel={viewModel} scrolling={SCROLLING} />
          )}
        </View>
      </BottomSheetView>
    );
  },
);

const styles = StyleSheet.create({ list: { flex: 1, marginHorizontal: -spacing[16] } });

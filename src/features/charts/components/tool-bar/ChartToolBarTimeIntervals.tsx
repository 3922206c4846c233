/*
 * Draws the chart's candle intervals as a row of tabs that scrolls sideways, with the view model's
 * current one marked. A press hands the interval to the view model, and observer redraws the strip
 * when the candleType read there changes. Sizes and offsets go to the view model through
 * useIntervalStrip, and its scroll commands come back the same way.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { sidewaysRow } from '#/platform/scrolling/sidewaysRow';
import { chartTestIds } from '#/test-ids/chartTestIds';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { chartTimeIntervals } from '../../logic/chartTimeIntervals';
import { type ChartToolBarViewModel, STRIP_END_PADDING } from '../../view-models/ChartToolBarViewModel';
import { ChartToolBarTimeOption } from './ChartToolBarTimeOption';
import { useIntervalStrip } from './useIntervalStrip';

export const ChartToolBarTimeIntervals = observer(({ viewModel }: { viewModel: ChartToolBarViewModel }) => {
  const styles = useStyles();
  const { title, intervals } = useStrings().chart.toolBar.timeInterval;
  // Must stay above the effect below. Effects run in the order they are declared, so the hook has
  // given the view model its scroller and the known layout before that effect asks it to scroll.
  const { stripProps, onItemLayout } = useIntervalStrip(viewModel);
  const { candleType } = viewModel;
  // The interval may also have been chosen under another chart.
  useEffect(() => viewModel.scrollToItemIfNeeded(candleType), [viewModel, candleType]);

  return (
    <ScrollView
      {...sidewaysRow}
      {...tabKeys}
      {...stripProps}
      testID={chartTestIds.options.timeIntervals.list}
      accessibilityRole="tablist"
      accessibilityLabel={title}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={styles.content}
    >
      {chartTimeIntervals.map(({ type, label, testId }) => (
        <ChartToolBarTimeOption
          key={type}
          testID={testId}
          label={intervals[label]}
          isSelected={type === candleType}
          onPress={() => viewModel.onSelectCandleType(type)}
          onLayout={(event) => onItemLayout(type, event)}
        />
      ))}
    </ScrollView>
  );
});

/**
 * The content's flexGrow lets it fill a strip that is wider than its tabs, so that the tabs can
 * share the spare width. On the end side paddingEnd wins over the general padding.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  strip: { flex: 1, borderRadius: radius.sm, backgroundColor: colors.surface.tonal.default },
  content: { flexGrow: 1, padding: spacing[2], paddingEnd: STRIP_END_PADDING },
}));

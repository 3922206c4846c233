/*
 * Lays out the Info tab as one scrolling column, with the trading conditions first and the card of
 * swap rates after them. Two models feed it: viewModel supplies the conditions and the handler for
 * learning more, while the instrument's model supplies the swap rates. Both are passed in by the
 * tab bar, so this screen creates neither.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { FeesDetail } from '#/features/fees/components/FeesDetail';
import type { InfoTabScreenViewModel } from '#/features/instruments/view-models/InfoTabScreenViewModel';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InstrumentScreenViewModel } from '../../../view-models/InstrumentScreenViewModel';
import { InfoCardView } from './InfoCardView';
import { infoTabTestIds as testIds } from './infoTabTestIds';
import { TradingConditionsView } from './TradingConditionsView';

type InfoTabScreenProps = { viewModel: InfoTabScreenViewModel; model: InstrumentScreenViewModel };

/** What trading an instrument needs and costs. */
export const InfoTabScreen = observer(({ viewModel, model }: InfoTabScreenProps) => {
  const styles = useStyles();
  useScreenViewTracking({
    screenId: 'Instrument - Info',
    tabName: 'Info',
    opts: { triggerFromBackground: true },
  });
  // showSwapRates governs the whole card, so the fees inside it vanish together with the rates.
  const { showSwapRates, swapInfo } = model.interestInfoViewModel;
  return (
    <ScrollView {...keyboardScrolling} testID={testIds.container} contentContainerStyle={styles.content}>
      <TradingConditionsView viewModel={viewModel} />
      {showSwapRates && (
        <InfoCardView
          testID={testIds.swapRates}
          title={{ name: swapInfo.title }}
          infoRows={swapInfo.infoRows}
        >
          <FeesDetail
            testID={testIds.fees}
            containerStyle={styles.fees}
            onPressLog={viewModel.onLearnMorePress}
          />
        </InfoCardView>
      )}
    </ScrollView>
  );
});

/**
 * The bottom takes the larger of the two paddings, not their sum: with a spacing of 16, a safe
 * inset of 34 gives 34 and an inset of 0 gives 16. The fees come last in their card, so their own
 * bottom border is dropped where the card's edge already runs.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  content: {
    gap: spacing[16],
    padding: spacing[16],
    paddingBottom: Math.max(spacing[16], safePaddings.paddingBottom),
  },
  fees: { borderBottomWidth: 0 },
}));

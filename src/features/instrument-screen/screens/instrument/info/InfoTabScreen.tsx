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

const TRADE_BAR_HEIGHT = 72;

type InfoTabScreenProps = { viewModel: InfoTabScreenViewModel; model: InstrumentScreenViewModel };

/** What trading an instrument needs and costs. */
export const InfoTabScreen = observer(({ viewModel, model }: InfoTabScreenProps) => {
  const styles = useStyles();
  useScreenViewTracking({
    screenId: 'Instrument - Info',
    tabName: 'Info',
    opts: { triggerFromBackground: true },
  });
  const { showSwapRates, swapInfo } = model.interestInfoViewModel;
  const paddingBottom = styles.safeBottom + (model.isQuickTradeEnabled ? 0 : TRADE_BAR_HEIGHT);
  return (
    <ScrollView
      {...keyboardScrolling}
      testID={testIds.container}
      contentContainerStyle={[styles.content, { paddingBottom }]}
    >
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

const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  safeBottom: safePaddings.paddingBottom,
  content: { gap: spacing[16], padding: spacing[16] },
  fees: { borderBottomWidth: 0 },
}));

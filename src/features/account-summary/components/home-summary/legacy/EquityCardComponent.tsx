/*
 * Assembles the legacy equity card from one view model, showing a skeleton until the figures are
 * ready. The model is handed whole to small observer components that read the changing values
 * themselves, so a new equity figure redraws that part and not the whole card. Presses go back to
 * the same model.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { spacing } from '#/ui-kit/tokens/layout';
import { useEquityCardViewModel } from '../../../hooks/useEquityCardViewModel';
import type { EquityCardViewModel } from '../../../view-models/EquityCardViewModel';
import { equityCardTestIds as testIds } from '../../equityCardTestIds';
import { MarginLevelComponent } from '../../margin-level/MarginLevelComponent';
import { ProfitLossChipView } from '../../ProfitLossChipView';
import { StaleMetricsComponent } from '../../StaleMetricsComponent';
import { AccountInfoView } from './AccountInfoView';
import { EquityCardSkeleton } from './EquityCardSkeleton';
import { EquityView } from './EquityView';

type ModelProps = { model: EquityCardViewModel };

/**
 * The arrow calls `onEyePress` on the model, so `this` is right however the method is defined, and
 * the press event is not passed along.
 */
const Equity = observer(({ model }: ModelProps) => (
  <EquityView
    equity={model.equity}
    isMasked={model.isMasked}
    eyeLabel={model.strings.profileMenuSettingsScreen.rows.privateMode}
    onEyePress={() => model.onEyePress()}
    testIds={testIds.equityView}
  />
));

/**
 * When there is no profit or loss to show this renders nothing, and the top margin goes with it
 * because it belongs to the chip.
 */
const ProfitLoss = observer(
  ({ model }: ModelProps) =>
    model.shouldShowProfitAndLoss && (
      <ProfitLossChipView
        values={model.profitLossValues}
        state={model.profitLossState}
        containerStyle={styles.chip}
      />
    ),
);

/** The account in use with its equity, its profit and its margin. At high risk the header shows the margin itself. */
export const EquityCardComponent = observer((props: Pick<ViewProps, 'onLayout' | 'style'>) => {
  const model = useEquityCardViewModel();
  // The caller's props go on the outer view in both states, so `onLayout` and `style` also work
  // while the skeleton shows. The container's test id appears only with the figures, which lets a
  // test wait for it.
  if (model.isLoading || model.isAwaitingFigures) {
    return (
      <View {...props}>
        <EquityCardSkeleton />
      </View>
    );
  }
  return (
    <View {...props} testID={testIds.container}>
      <AccountInfoView
        type={model.accountType}
        isDemo={model.isDemoAccount}
        group={model.accountGroup}
        name={model.accountName}
        onPress={() => model.onAccountInfoPress()}
        testID={testIds.accountTypeChip}
      />
      <Equity model={model} />
      <ProfitLoss model={model} />
      <StaleMetricsComponent style={styles.chip} />
      {!model.isHighRisk && <MarginLevelComponent model={model} style={styles.margin} />}
    </View>
  );
});

const styles = StyleSheet.create({
  chip: { alignSelf: 'flex-start', marginTop: spacing[8] },
  margin: { marginTop: spacing[16] },
});

import { calculateRiskRewardRatio, formatRiskRewardRatio } from '../../logic/ratios';
import type { SLTPViewModel, SLTPViewModelDeps } from './SLTPViewModel';

/** What a trade may gain for what it risks. Nothing unless both protections are on and come to something. */
export const getRiskRewardRatio = (
  stopLoss: SLTPViewModel,
  takeProfit: SLTPViewModel,
  {
    isRTL,
    numericFormatterStore: { separators },
  }: Pick<SLTPViewModelDeps, 'isRTL' | 'numericFormatterStore'>,
): string | undefined => {
  if (!stopLoss.enabled || !takeProfit.enabled) return undefined;
  // A take profit on the wrong side is a loss, and would count as a reward.
  if (stopLoss.hasError || takeProfit.hasError) return undefined;
  const ratio = calculateRiskRewardRatio({ risk: stopLoss.riskAmount, reward: takeProfit.rewardAmount });
  return ratio === undefined ? undefined : formatRiskRewardRatio(ratio, { isRTL, separators });
};

/*
 * Hands the trading experience step to the shared question pager, which does all the drawing; no
 * state is kept here.
 */
import { OnboardingSelectQuestionPagerView } from '../../components/questions/OnboardingSelectQuestionPagerView';
import type { InternalTradingExperienceStepStore } from '../../view-models/InternalTradingExperienceStepStore';

export const TradingExperienceComponent = ({ input }: { input: InternalTradingExperienceStepStore }) => (
  <OnboardingSelectQuestionPagerView step={input} testID="trading-experience" />
);

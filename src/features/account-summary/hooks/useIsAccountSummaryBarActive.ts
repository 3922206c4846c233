import { useNavigationState } from '@react-navigation/native';
import { isSummaryBarShown } from '../logic/summaryBarRoutes';

/** For what lies in a main tab, around its stack. */
export const useIsAccountSummaryBarActive = (): boolean => useNavigationState(isSummaryBarShown);

import { FieldsLoadingView } from '#/features/order-entry/components/FieldsLoadingView';
import { spacing } from '#/ui-kit/tokens/layout';
import { manageTradeTestIds } from './manageTradeTestIds';

/** Stands for the tabs of a trade until it and its instrument are known. */
export const ManageTradeLoadingView = () => (
  <FieldsLoadingView testID={manageTradeTestIds.loading} heights={HEIGHTS} style={ROOM} />
);

const HEIGHTS = [100, 40, 56];
const ROOM = { padding: spacing[16] };

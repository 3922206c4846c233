import { ProtectionsComponent } from '#/features/order-entry/components/protection/ProtectionsComponent';
import type { TabArea } from '../../../components/layout/ManageTradeLayout';
import type { PositionRiskTabViewModel } from '../../../view-models/position/PositionRiskTabViewModel';

/** Where the position is to close by itself. */
export const PositionRiskTabComponent = ({ risk, ...area }: TabArea & { risk: PositionRiskTabViewModel }) => (
  <ProtectionsComponent
    stopLoss={risk.stopLossViewModel}
    takeProfit={risk.takeProfitViewModel}
    ratio={risk}
    {...area}
  />
);

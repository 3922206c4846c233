import { Badge } from '../shapes/Badge';

/** Money that changes places. */
export const SwappedCoins = () => (
  <>
    <Badge x={27} y={27} radius={18} of="blue" />
    <Badge x={48} y={45} radius={22} mark="M-10-5H10L5-10M10 5H-10L-5 10" />
  </>
);

import { PriceLimit } from '../shapes/PriceLimit';

/** The price falls on, without the trade. */
export const StopLoss = () => (
  <PriceLimit
    level={40}
    beyond="M0 40H216V63a10 10 0 0 1-10 10H10A10 10 0 0 1 0 63Z"
    before="M14 16C26 16 30 9 42 11S58 27 74 25 92 12 106 16 124 36 140 40"
    after="M140 40C156 44 160 58 174 59S190 64 202 64"
    mark="M-2-2H2V2H-2Z"
  />
);

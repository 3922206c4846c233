import { marks } from '../shapes/Badge';
import { PriceLimit } from '../shapes/PriceLimit';

/** The price comes back down, the profit stays. */
export const TakeProfit = () => (
  <PriceLimit
    level={30}
    beyond="M0 30H216V10A10 10 0 0 0 206 0H10A10 10 0 0 0 0 10Z"
    before="M14 54C26 54 30 62 42 60S58 43 74 45 92 58 106 54 124 34 140 30"
    after="M140 30C154 26 158 11 170 13S184 44 202 50"
    mark={marks.check}
  />
);

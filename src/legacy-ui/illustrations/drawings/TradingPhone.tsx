import { Badge, marks } from '../shapes/Badge';
import { Candle } from '../shapes/Candle';
import { PhoneBody } from '../shapes/PhoneBody';

/** The market in a pocket, and an account to be opened. */
export const TradingPhone = () => (
  <>
    <PhoneBody />
    <Candle x={33} y={37} width={8} height={11} />
    <Candle x={46} y={23} width={8} height={14} />
    <Badge x={59} y={56} mark={marks.plus} />
  </>
);

import { Candle } from '../shapes/Candle';

/** A market that moves. */
export const RisingCandles = () => (
  <>
    <Candle x={16} y={42} width={16} height={17} />
    <Candle x={40} y={29} width={16} height={22} />
    <Candle x={64} y={15} width={16} height={26} of="amber" />
  </>
);

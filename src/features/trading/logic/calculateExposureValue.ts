import { Exact } from './Exact';

type Exposure = { volume: number; lotSize: number; price: number; conversionRate?: number };

/** What a trade of `volume` lots is worth: in the quote currency, or in that which the rate leads to. */
export const calculateExposureValue = ({ volume, lotSize, price, conversionRate = 1 }: Exposure): number =>
  new Exact(volume).times(lotSize).times(price).times(conversionRate).toNumber();

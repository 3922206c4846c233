/** The connector sends 0 for a price that it doesn't have. A negative one is real. */
export const isPrice = (price: number | undefined): price is number => price !== 0 && Number.isFinite(price);

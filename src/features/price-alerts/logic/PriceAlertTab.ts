/** The two lists: alerts that still watch the market, and those that have fired. Also named in analytics. */
export const PriceAlertTab = { Pending: 'Pending', Triggered: 'Triggered' } as const;
export type PriceAlertTab = (typeof PriceAlertTab)[keyof typeof PriceAlertTab];

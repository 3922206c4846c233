/** The country in a language tag such as "en-GB" or "zh-Hant-TW". */
export const findRegion = (tag: string): string | undefined => /-([A-Z]{2})(?=-|$)/.exec(tag)?.[1];

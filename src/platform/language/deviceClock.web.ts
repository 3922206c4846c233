let uses24Hours: boolean | undefined;

export const deviceClock = {
  /** A browser does not tell the setting, only the custom of its language. */
  uses24Hours: (): boolean => {
    uses24Hours ??= !new Intl.DateTimeFormat(undefined, { hour: 'numeric' }).resolvedOptions().hour12;
    return uses24Hours;
  },
};

export type FlagValues = Readonly<Record<string, unknown>>;

/** For whom the service is to judge the flags. */
export type FlagContext = Readonly<Record<string, unknown>>;

type FlagListener = {
  /** Hears all flags with the first answer, and again after each change. */
  onFlags(values: FlagValues): void;
  /** Hears of an attempt that has failed. Others may follow. */
  onFailure(): void;
};

/** One client of the vendor's SDK, which asks for the flags of one context. */
export type FlagConnection = { close(): void };

/** What each platform offers. A build that names no flag service gets no connection. */
export type ConnectToFlagService = (
  context: FlagContext,
  listener: FlagListener,
) => FlagConnection | undefined;

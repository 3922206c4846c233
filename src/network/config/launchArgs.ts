/** The launch arguments of the process, by name. */
export const launchArgs: Readonly<Record<string, unknown>> = {};

/**
 * Gives an empty record, so whoever looks for a launch argument finds none.
 */
export const readLaunchArguments = (): Record<string, unknown> => ({});

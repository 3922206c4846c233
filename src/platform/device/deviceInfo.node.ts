/**
 * Fixed values for Node; the cast lets `country` be a string elsewhere.
 */
export const deviceInfo = { name: 'Node', isEmulator: false, country: undefined as string | undefined };

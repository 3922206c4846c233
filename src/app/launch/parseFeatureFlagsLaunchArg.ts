export type FeatureFlagOverride = { key: string; enabled: boolean };

/** Reads lines such as `SOME_FLAG: true`. Whatever has another form is left out. */
export const parseFeatureFlagsLaunchArg = (text: string): FeatureFlagOverride[] =>
  text.split('\n').flatMap((line) => {
    const [, key, value] = /^\s*([^:]*[^:\s])\s*:\s*(true|false)\s*$/i.exec(line) ?? [];
    return key && value ? [{ key, enabled: value.toLowerCase() === 'true' }] : [];
  });

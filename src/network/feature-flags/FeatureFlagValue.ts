export type BooleanFlag = { type: 'boolean'; payload: boolean; enabled: boolean };
export type StringFlag = { type: 'string'; payload: string };
export type NumberFlag = { type: 'number'; payload: number };
export type JsonFlag<Payload = unknown> = { type: 'json'; payload: Payload };

/** One flag, as its readers get it. */
export type FeatureFlagValue = BooleanFlag | StringFlag | NumberFlag | JsonFlag;

/** Flags by key. The service may send keys that this build does not know. */
export type FeatureFlagMap = Readonly<Record<string, FeatureFlagValue>>;

/** The record of a bare value; nothing for what is no flag value, nor for `null`, which switches nothing. */
export const toFeatureFlagValue = (value: unknown): FeatureFlagValue | undefined => {
  switch (typeof value) {
    case 'boolean':
      return { type: 'boolean', payload: value, enabled: value };
    case 'string':
      return { type: 'string', payload: value };
    case 'number':
      return { type: 'number', payload: value };
    case 'object':
      return value ? { type: 'json', payload: value } : undefined;
    default:
      return undefined;
  }
};

/** The same text for two envelopes that ask the same, whatever their ids. */
export const describeCall = ({
  payloadType,
  payload,
}: {
  payloadType: number;
  payload: Uint8Array;
}): string => `${payloadType}:${payload.join()}`;

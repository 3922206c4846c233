/** The properties by which UI automation finds a control. Without an id there are none. */
export const testProps = (id: string): { testID?: string } => (id ? { testID: id } : {});

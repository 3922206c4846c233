import { Linking } from 'react-native';

/** Hands an address to whatever the system opens it with; fails when nothing does. */
export const openLink = async (address: string): Promise<void> => {
  await Linking.openURL(address);
};

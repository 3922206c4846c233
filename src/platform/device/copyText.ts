import { setStringAsync } from 'expo-clipboard';

/** Whether the text lies on the clipboard now. Never rejects. */
export const copyText = async (text: string): Promise<boolean> => {
  try {
    return await setStringAsync(text);
  } catch {
    return false;
  }
};

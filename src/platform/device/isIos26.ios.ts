/*
 * Parses the major version once on loading: "26.1" gives 26, hence true.
 */
import { Platform } from 'react-native';

const result = Number.parseInt(String(Platform.Version), 10) >= 26;

export const isIos26 = (): boolean => result;

import { Text as RNText, type TextProps } from 'react-native';
import { cutRunaway } from './cutRunaway';

/** The platform's text. */
export const Text = ({ children, ...props }: TextProps) => <RNText {...props}>{cutRunaway(children)}</RNText>;

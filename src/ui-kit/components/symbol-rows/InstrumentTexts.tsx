/*
 * Draws the name and the description of an instrument, each on one line that is cut off at its
 * end. Without text they draw nothing, and their test ids come from the row's.
 */
import { memo } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { TextView } from '../text/TextView';
import { getNameFit } from './symbolRowStyles';

type InstrumentTextProps = {
  children?: string;
  style?: StyleProp<TextStyle>;
  /** The row's test id. */
  testID?: string;
};

const ONE_LINE = { numberOfLines: 1, ellipsizeMode: 'tail' } as const;

/**
 * `getNameFit` is spread after the one-line props, so what it returns for this name wins over
 * them. The child is a plain string, which `memo` compares by its value.
 */
export const InstrumentNameView = memo(
  ({ children, style, testID }: InstrumentTextProps) =>
    children && (
      <TextView
        preset="Label/SM"
        {...ONE_LINE}
        {...getNameFit(children)}
        testID={testID && `${testID}.name`}
        style={style}
      >
        {children}
      </TextView>
    ),
);

export const InstrumentDescriptionView = memo(
  ({ children, testID }: InstrumentTextProps) =>
    children && (
      <TextView preset="Body/XS" color="secondary" {...ONE_LINE} testID={testID && `${testID}.description`}>
        {children}
      </TextView>
    ),
);

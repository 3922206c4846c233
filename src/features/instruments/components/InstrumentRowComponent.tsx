/*
 * Wraps the content of a row in a pressable link. `children` and `disabled` are split off, and the
 * remaining parameters go to a view-model hook that supplies `onPress`. A disabled row keeps its
 * content and stays mounted; only its taps are dropped.
 */
import type { PropsWithChildren } from 'react';
import { Pressable } from '#/platform/controls/Pressable';
import type { InstrumentRowParameters } from '../view-models/InstrumentRowViewModel';
import { useInstrumentRowViewModel } from './useInstrumentRowViewModel';

type InstrumentRowComponentProps = PropsWithChildren<InstrumentRowParameters & { disabled?: boolean }>;

const PRESSED = { opacity: 0.7 };

/** Makes a row lead to its instrument. */
export const InstrumentRowComponent = ({
  children,
  disabled,
  ...parameters
}: InstrumentRowComponentProps) => {
  const { onPress } = useInstrumentRowViewModel(parameters);
  return (
    <Pressable
      accessibilityRole="link"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => pressed && PRESSED}
    >
      {children}
    </Pressable>
  );
};

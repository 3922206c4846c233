import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';

/** A group of samples under a heading. */
export const Section = ({ title, children }: PropsWithChildren<{ title: string }>) => (
  <View style={{ gap: spacing[12], paddingBottom: spacing[32] }}>
    <TextView preset="Heading/SM" accessibilityRole="header">
      {title}
    </TextView>
    {children}
  </View>
);

/** One state of a component with its name above it. */
export const Sample = ({ name, children }: PropsWithChildren<{ name: string }>) => (
  <View style={{ gap: spacing[4] }}>
    <TextView preset="Body/XXS" color="secondary">
      {name}
    </TextView>
    {children}
  </View>
);

/** Small samples side by side. */
export const Row = ({ children }: PropsWithChildren) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing[12] }}>
    {children}
  </View>
);

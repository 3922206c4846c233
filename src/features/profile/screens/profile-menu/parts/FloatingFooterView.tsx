import type { PropsWithChildren } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { GradientBlurComponent } from './GradientBlurComponent';

type FloatingFooterViewProps = PropsWithChildren<{ onLayout: (event: LayoutChangeEvent) => void }>;

/** Holds a button over the end of the screen. */
export const FloatingFooterView = ({ onLayout, children }: FloatingFooterViewProps) => {
  const styles = useStyles();
  return (
    <GradientBlurComponent
      tint={styles.tint}
      fadeExtension={8}
      gradientLocations={BLUR_STOPS}
      style={styles.footer}
      contentStyle={styles.content}
      onLayout={onLayout}
    >
      {children}
    </GradientBlurComponent>
  );
};

const BLUR_STOPS = [0, 0.5] as const;

const useStyles = makeStyles(({ theme: { dark, spacing }, safePaddings }) => ({
  // By itself a blur follows the phone's colours, not those chosen in the app.
  tint: dark ? ('dark' as const) : ('light' as const),
  footer: { position: 'absolute', bottom: 0, start: 0, end: 0 },
  content: {
    paddingTop: spacing[12],
    paddingHorizontal: spacing[16],
    paddingBottom: safePaddings.paddingBottom + spacing[16],
  },
}));

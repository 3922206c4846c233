/*
 * Lays a gradient behind a registration step and puts the header above the step's own content,
 * passing the header's props through unchanged.
 */
import type { ComponentProps, PropsWithChildren } from 'react';
import { View } from 'react-native';
import { GradientOverlayView } from '#/ui-kit/components/layout/GradientOverlayView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { RegisterHeaderView } from './RegisterHeaderView';

type RegisterFrameViewProps = PropsWithChildren<{ header: ComponentProps<typeof RegisterHeaderView> }>;

/** The ground and the header that every step of the registration has. */
export const RegisterFrameView = ({ header, children }: RegisterFrameViewProps) => {
  const styles = useStyles();
  return (
    <GradientOverlayView>
      <View style={styles.header}>
        <RegisterHeaderView {...header} />
      </View>
      {children}
    </GradientOverlayView>
  );
};

/**
 * The side padding belongs to the header alone. The children get none from here and must bring
 * their own.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  header: { paddingHorizontal: spacing[24] },
}));

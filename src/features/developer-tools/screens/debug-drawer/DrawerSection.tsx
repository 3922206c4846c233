/*
 * Builds a collapsible block whose header is a switch and whose body is the given children. It
 * keeps no state of its own: the switch reports the wanted state through onToggle, and the block
 * opens or closes only when the caller passes a new isOpen.
 */
import type { ReactNode } from 'react';
import { BaseAccordion } from '#/legacy-ui/components/sections/BaseAccordion';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { DebugToggle } from '../../components/DebugToggle';

type DrawerSectionProps = {
  title: string;
  testId: string;
  /**
   * Undefined counts as closed, by the default in the component, so a flag that has never been set
   * can be passed as it is.
   */
  isOpen: boolean | undefined;
  /**
   * Receives the state being asked for, not the present one.
   */
  onToggle: (isOpen: boolean) => void;
  children: ReactNode;
};

/** A block of the drawer that is open while its switch is on. */
export const DrawerSection = ({ title, testId, isOpen = false, onToggle, children }: DrawerSectionProps) => {
  const { styles } = useTheme(stylesCreator);
  return (
    <BaseAccordion
      isOpen={isOpen}
      containerStyle={styles.section}
      contentContainerStyle={styles.body}
      header={<DebugToggle testId={testId} title={title} value={isOpen} onChange={onToggle} />}
      body={children}
    />
  );
};

const stylesCreator = ({ colors, radius, stroke }: LegacyTheme) => ({
  section: {
    paddingTop: 8,
    paddingHorizontal: 12,
    marginBottom: 12,
    borderWidth: stroke.xs,
    borderRadius: radius.sm,
    borderColor: colors.product.stroke.primary,
  },
  body: { paddingBottom: 8 },
});

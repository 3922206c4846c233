/*
 * Shows the component catalogue when one is passed in, and otherwise a short notice that it is
 * unavailable. The catalogue comes as a prop, so this screen does not import it and works without
 * it.
 */
import type { ComponentType } from 'react';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';

/** The catalogue of components, in builds that have one. */
export const StorybookScreen = ({ Catalogue }: { Catalogue?: ComponentType }) => {
  const { styles } = useTheme(stylesCreator);
  // The check comes after useTheme because hooks must run on each render, whether or not a
  // catalogue is given. The catalogue is returned bare, without the Screen wrapper or its styles.
  if (Catalogue) return <Catalogue />;
  return (
    <Screen isModal style={styles.screen} contentStyles={styles.content}>
      <Text accessibilityRole="header" style={styles.title}>
        Storybook is unavailable
      </Text>
      <Text style={styles.hint}>Enable Storybook build or toggle it from Debug Menu.</Text>
    </Screen>
  );
};

const stylesCreator = ({ colors, typeface }: LegacyTheme) =>
  ({
    screen: { backgroundColor: colors.product.background.base },
    content: { alignItems: 'center', justifyContent: 'center', gap: 8, padding: 16 },
    title: { ...typeface.heading.m, textAlign: 'center', color: colors.product.text.strong },
    hint: { ...typeface.label.m, textAlign: 'center', color: colors.product.text.secondary },
  }) as const;

/*
 * Fills the place of a list with a centred column: a picture, a title, a subtitle and the buttons
 * that the caller passes as children. It does not know why the list is missing, as the texts and
 * the test id come from outside. The theme chooses between the dark and the light picture.
 */
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

const { EmptyNotificationErrorDark, EmptyNotificationErrorLight } = illustrationRegistry;

/**
 * Without children the box for the buttons is not mounted, so its top margin goes too.
 */
type NotificationsEmptyViewProps = PropsWithChildren<{ title: string; subtitle: string; testID: string }>;

/** Stands in place of the list, with what can be done about it. */
export const NotificationsEmptyView = ({
  title,
  subtitle,
  testID,
  children,
}: NotificationsEmptyViewProps) => {
  const styles = useStyles();
  const Picture = styles.isDark ? EmptyNotificationErrorDark : EmptyNotificationErrorLight;
  return (
    <View testID={testID} style={styles.column}>
      <Picture width={160} height={160} />
      <TextView preset="Subheading/MD" align="center" style={styles.title}>
        {title}
      </TextView>
      <TextView preset="Body/SM" color="secondary" align="center" style={styles.subtitle}>
        {subtitle}
      </TextView>
      {children && <View style={styles.buttons}>{children}</View>}
    </View>
  );
};

/**
 * A boolean, isDark, travels with the styles to pick the picture. The buttons stretch because the
 * column's alignItems would otherwise shrink their box to its content.
 */
const useStyles = makeStyles(({ theme: { dark, spacing } }) => ({
  isDark: dark,
  column: { alignItems: 'center', paddingTop: spacing[64], paddingHorizontal: spacing[24] },
  title: { marginTop: spacing[24] },
  subtitle: { marginTop: spacing[8] },
  buttons: { alignSelf: 'stretch', gap: spacing[12], marginTop: spacing[32] },
}));

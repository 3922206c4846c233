/*
 * Draws the button that offers to remove all alerts. It merely reports the press, so asking for
 * confirmation and removing are up to the caller.
 */
import { IconTextTouchable } from '#/legacy-ui/components/buttons/IconTextTouchable';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { priceAlertTestIds } from './priceAlertTestIds';

/** Under the alerts of a card. */
export const RemoveAllButtonView = ({ onPress }: { onPress: () => void }) => {
  const styles = useStyles();
  // The icon is passed as a finished element, while text and container get their styles from the
  // theme.
  return (
    <IconTextTouchable
      testID={priceAlertTestIds.priceAlertWidget.removeAllButton}
      text={useStrings().priceAlerts.priceAlertWidget.removeAll}
      icon={<IconView icon="CloseThin" size={16} />}
      textStyles={styles.text}
      containerStyle={styles.button}
      onPress={onPress}
    />
  );
};

/**
 * A minimum height rather than a fixed one, so that the button can grow with larger text.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface } }) => ({
  text: { ...typeface.label.xs, color: colors.text.primary },
  button: { minHeight: spacing[48], gap: spacing[4] },
}));

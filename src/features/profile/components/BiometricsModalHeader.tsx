/*
 * Draws the close button and the title of the biometrics sheet in one row. It reads the title from
 * the strings itself, so its parent passes only the handler for closing.
 */
import { View } from 'react-native';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { CloseIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useStrings } from '#/localisation/useStrings';
import { testIds } from '#/test-ids/testIds';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * A fixed prefix: the ids below do not follow the testID that is given to the sheet.
 */
const id = testIds.tradingSettingsScreen.options.biometricsModal;

export const BiometricsModalHeader = ({ onPress }: { onPress: () => void }) => {
  const styles = useStyles();
  const { close } = useKit().texts;
  const { header } = useStrings().tradingSettingsScreen.options.biometricsModal;
  return (
    <View style={styles.row}>
      <SvgButton
        testID={`${id}.icon`}
        accessibilityLabel={close}
        Icon={CloseIconSVG}
        fillSecondary={styles.iconColor}
        hitSlop={10}
        onPress={onPress}
      />
      <TextView testID={`${id}.title`} accessibilityRole="header" preset="Label/MD" style={styles.title}>
        {header}
      </TextView>
    </View>
  );
};

/**
 * iconColor is a plain colour and not a style object. It goes to the icon's fill and cannot be
 * used as a style prop.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[12], marginBottom: spacing[16] },
  iconColor: colors.text.primary,
  title: { flex: 1 },
}));

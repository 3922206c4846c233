/*
 * Shows one validation rule as an icon beside its text. The validation state alone picks the icon,
 * its tint and the text color, through helpers shared with the other inputs, so a new state has to
 * be handled there first. A rule that is met is struck through as well, which sets it apart
 * without relying on color.
 */
import { View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { TextView } from '../text/TextView';
import {
  getInputFieldMessageTextPreset,
  getValidationIcon,
  getValidationIconColor,
  getValidationTextColor,
  type InputSize,
  type ValidationRule,
} from './inputStyles';

export const PasswordValidationRuleView = ({ rule, size }: { rule: ValidationRule; size?: InputSize }) => {
  const styles = useStyles();
  const { label, validationState } = rule;
  return (
    <View style={styles.row}>
      <IconView
        icon={getValidationIcon(validationState)}
        tint={getValidationIconColor(styles.theme, validationState)}
        size={16}
      />
      <TextView
        preset={getInputFieldMessageTextPreset(size)}
        color={getValidationTextColor(validationState)}
        style={[styles.label, validationState === 'valid' && styles.met]}
      >
        {label}
      </TextView>
    </View>
  );
};

/**
 * The theme travels with the styles because the icon tint is looked up in it during rendering.
 */
const useStyles = makeStyles(({ theme }) => ({
  theme,
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.spacing[4] },
  label: { flexShrink: 1 },
  met: { textDecorationLine: 'line-through' },
}));

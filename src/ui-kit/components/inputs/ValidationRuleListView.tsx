/*
 * Stacks one row per validation rule in a column, in the order of the array, and hands the same
 * size to each row. The caller's style comes after the column's own, so it can override the gap
 * between rows.
 */
import { View, type ViewProps } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InputSize, ValidationRule } from './inputStyles';
import { PasswordValidationRuleView } from './PasswordValidationRuleView';

/**
 * React tells the rows apart by each rule's key, so the keys must be unique within a list.
 */
type ValidationRuleListViewProps = ViewProps & { rules: ValidationRule[]; size?: InputSize };

/** What a text must fulfil, rule by rule. */
export const ValidationRuleListView = ({ rules, size, style, ...props }: ValidationRuleListViewProps) => {
  const styles = useStyles();
  return (
    <View {...props} style={[styles.column, style]}>
      {rules.map((rule) => (
        <PasswordValidationRuleView key={rule.key} rule={rule} size={size} />
      ))}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({ column: { gap: spacing[4] } }));

/*
 * Presets a `CheckboxView` with a larger, filled box and a plus for the unchecked state. The props
 * are spread after the presets, so a caller's `checkboxStyle` replaces the one here rather than
 * adding to it. The plus comes after the spread and can't be replaced.
 */
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import { CheckboxView, type CheckboxViewProps } from './CheckboxView';

/** Adds something: a plus that turns into a check mark. */
export const CheckboxAddView = (props: CheckboxViewProps) => {
  const styles = useStyles();
  const { checked, testID } = props;
  return (
    <CheckboxView
      sizeCheckbox={24}
      sizeIcon={16}
      checkboxStyle={[styles.box, checked && styles.checked]}
      disabledIconTint={styles.disabledIconTint}
      {...props}
      EmptyCheckboxIcon={
        <IconView icon="Plus" size={16} tint={styles.iconTint} testID={testID && `${testID}.uncheckedIcon`} />
      }
    />
  );
};

/**
 * The box keeps its fill while disabled, so the check mark needs a disabled tint that suits the
 * inverse surface.
 */
const useStyles = makeStyles(({ theme: { colors, stroke } }) => ({
  iconTint: colors.icon.primary,
  disabledIconTint: colors.icon.inverse.disabled,
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: stroke.none,
    backgroundColor: colors.surface.tonal.default,
  },
  checked: { backgroundColor: colors.surface.inverse.primary },
}));

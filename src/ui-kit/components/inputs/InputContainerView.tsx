/*
 * Draws the box of a field and uses the state itself as the key of the look to apply.
 */
import { View, type ViewProps } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InputContainerState } from './inputStyles';

export type InputContainerViewProps = ViewProps & { state: InputContainerState };

/** The box around a field's content, which never moves when the border shows or goes. */
export const InputContainerView = ({ state, style, ...props }: InputContainerViewProps) => {
  const styles = useStyles();
  // The caller's style comes last, so it can override the look of the state.
  return <View {...props} style={[styles.box, styles[state], style]} />;
};

const useStyles = makeStyles(({ theme: { colors, radius, stroke } }) => {
  const { surface } = colors;
  // Border and padding add up to stroke.sm in both sets. With a stroke of 1, that is 1 + 0 here
  // and 0 + 1 in the next.
  const border = { borderWidth: stroke.sm, padding: 0, backgroundColor: surface.tonal.default };
  const noBorder = { borderWidth: 0, padding: stroke.sm };
  return {
    box: { flexDirection: 'row', borderRadius: radius.sm, borderStyle: 'solid' },
    default: { ...noBorder, backgroundColor: surface.tonal.default },
    focused: { ...border, borderColor: colors.stroke.accent.blue.default },
    error: { ...border, borderColor: colors.stroke.error },
    disabled: { ...noBorder, backgroundColor: surface.disabled },
  };
});

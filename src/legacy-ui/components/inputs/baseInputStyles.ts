/*
 * Builds the styles of the input from the theme, the state of the field and the presence of a left
 * icon. The state affects only the box, through the border colour from `getInputStyle`. Layout
 * direction affects the alignment of the text and the end margin of the error.
 */
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { isRTL } from '#/platform/language/layoutDirection';
import { getInputStyle, type InputState } from './inputState';

/**
 * A left icon already brings 8 of end padding, so the text then starts at 0. Without an icon the
 * field adds those 8 itself.
 */
type InputParams = { state: InputState; hasLeftIcon: boolean };

/**
 * `minWidth: 0` beside `flex: 1` lets the field become narrower than its content, so long text
 * does not push the icons out of the box.
 */
export const stylesCreator = (theme: LegacyTheme, { state, hasLeftIcon }: InputParams) => {
  const { colors, radius, stroke, typeface } = theme;
  const { button, forms, text } = colors.product;
  const { fontFamily, fontSize } = typeface.body.m;
  return {
    titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    title: { ...typeface.label.m, flexShrink: 1, color: text.strong },
    helperText: { ...typeface.body.m, marginHorizontal: 8, textAlign: 'left', color: text.subdued },
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginTop: 8,
      borderRadius: radius.xs,
      borderWidth: stroke.xs,
      backgroundColor: forms.bg.default,
      ...getInputStyle(state, theme),
    },
    // The spaces around an icon belong to its touch area.
    leftIcon: { alignSelf: 'stretch', justifyContent: 'center', paddingStart: 16, paddingEnd: 8 },
    rightIcon: { alignSelf: 'stretch', justifyContent: 'center', paddingStart: 8, paddingEnd: 16 },
    pressable: { flex: 1, minWidth: 0, height: 48, justifyContent: 'center' },
    field: {
      flex: 1,
      minWidth: 0,
      height: 40,
      paddingVertical: 0,
      paddingStart: hasLeftIcon ? 0 : 8,
      color: button.selected.default,
      fontFamily,
      fontSize,
      // In a left-to-right layout the text itself chooses its side.
      textAlign: isRTL ? 'left' : 'auto',
    },
    counter: { ...typeface.label.xs, marginEnd: 8, color: text.subdued },
    errorRow: { flexDirection: 'row', alignItems: 'center', marginTop: 10 },
    errorText: {
      ...typeface.body.s,
      flexShrink: 1,
      marginStart: 8,
      marginEnd: isRTL ? 8 : 0,
      color: forms.border.error,
    },
  } as const;
};

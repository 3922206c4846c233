import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { isIOS } from '#/platform/device/isIOS';

const stylesCreator = ({ colors, radius, typeface }: LegacyTheme) => ({
  label: { ...typeface.label.m, marginBottom: 4, color: colors.product.text.strong },
  panel: { borderRadius: radius.xs, backgroundColor: colors.common.black },
  text: {
    paddingVertical: 12,
    paddingHorizontal: 12,
    fontFamily: isIOS() ? 'Menlo' : 'monospace',
    fontSize: 13,
    lineHeight: 20,
    color: colors.common.lightGrey,
  },
  pressed: { opacity: 0.6 },
});

/** How values are shown to developers. */
export const useConsoleStyles = () => useTheme(stylesCreator).styles;

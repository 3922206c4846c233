import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';

const ICON_SIZE = 24;

/** Also for headers of older sheets that draw their own. */
export const useModalHeaderStyles = makeLegacyStyles(
  ({ theme: { colors, typeface } }) =>
    ({
      header: { flexDirection: 'row', alignItems: 'center' },
      titleBlock: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
      // The same on both sides, so that the title stays in the middle.
      besideIcon: { paddingHorizontal: ICON_SIZE + 8 },
      title: { ...typeface.title.m, flexShrink: 1, color: colors.text, textAlign: 'center' },
      icon: { position: 'absolute', start: 0, zIndex: 1 },
      iconColor: colors.text,
    }) as const,
);

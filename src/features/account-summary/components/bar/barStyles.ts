import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';

/** The same for every variant and text size, so a screen may keep this room free before the bar is drawn. */
export const ACCOUNT_SUMMARY_BAR_HEIGHT = 44;

export const BAR_TEXT = { numberOfLines: 2, maxFontSizeMultiplier: 1 } as const;

export const BAR_BUTTON = { buttonSize: 'Small', allowFontScaling: false } as const;

export const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    bar: { minHeight: ACCOUNT_SUMMARY_BAR_HEIGHT, backgroundColor: product.background.secondary },
    row: {
      minHeight: ACCOUNT_SUMMARY_BAR_HEIGHT,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
      paddingHorizontal: 16,
    },
    group: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    message: { ...typeface.body.s, flexShrink: 1, color: product.text.strong },
    half: { maxWidth: '50%' },
    failure: { flexShrink: 1, maxWidth: '65%' },
    subdued: { color: product.text.subdued },
  }) as const;

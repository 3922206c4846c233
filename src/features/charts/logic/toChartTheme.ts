/*
 * Flattens the nested colours of the app's theme into the record that the chart page takes.
 * Several members share one source: `surface.primary` feeds `backgroundColor`, `primaryColor` and
 * `surfaceBackgroundColor`, so a change to it moves all three. The return type makes the compiler
 * ask for any required member that is left out, and nothing here is computed or given a default.
 */
import type { ChartTheme } from '#/chart-page/messages/ChartTheme';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';

export const toChartTheme = ({
  dark,
  colors: { surface, text, stroke, icon, trend },
}: UIKitTheme): ChartTheme => ({
  isDarkMode: dark,
  backgroundColor: surface.primary,
  upColor: trend.positive.default,
  downColor: trend.negative.default,
  evenColor: text.primary,
  brandColor: surface.brand.default,
  primaryColor: surface.primary,
  textColor: text.primary,
  axisColor: text.primary,
  gridColor: surface.tonal.default,
  textBaseColor: text.fixed.inverse.primary,
  surfaceBackgroundColor: surface.primary,
  surfaceBlackColor: surface.inverse.primary,
  blackColor: text.fixed.primary,
  controlBackgroundColor: surface.tonal.default,
  controlDividerColor: stroke.primary,
  borderColor: stroke.primary,
  iconPrimaryColor: icon.primary,
  surfaceBrandDefaultColor: surface.brand.default,
  iconInversePrimaryColor: icon.inverse.primary,
  textPrimaryColor: text.primary,
  textInversePrimaryColor: text.inverse.primary,
  textAccentRedDefaultColor: text.accent.red.default,
  textFixedInversePrimaryColor: text.fixed.inverse.primary,
  whiteColor: text.fixed.inverse.primary,
});

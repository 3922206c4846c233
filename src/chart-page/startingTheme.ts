import type { ChartTheme } from './messages/ChartTheme';

const CLEAR = 'rgba(0, 0, 0, 0)';
const GREY = '#808080';
const WHITE = '#ffffff';

/** Until the app has sent its theme, the page lets the screen show through, be that light or dark. */
export const startingTheme: ChartTheme = {
  isDarkMode: false,
  backgroundColor: CLEAR,
  upColor: GREY,
  downColor: GREY,
  evenColor: GREY,
  brandColor: GREY,
  primaryColor: CLEAR,
  textColor: GREY,
  axisColor: GREY,
  gridColor: CLEAR,
  textBaseColor: WHITE,
  surfaceBackgroundColor: CLEAR,
  surfaceBlackColor: GREY,
  blackColor: GREY,
  controlBackgroundColor: CLEAR,
  controlDividerColor: CLEAR,
  borderColor: CLEAR,
  iconPrimaryColor: GREY,
  surfaceBrandDefaultColor: GREY,
  iconInversePrimaryColor: WHITE,
  textPrimaryColor: GREY,
  textInversePrimaryColor: WHITE,
  textAccentRedDefaultColor: GREY,
  textFixedInversePrimaryColor: WHITE,
  whiteColor: WHITE,
};

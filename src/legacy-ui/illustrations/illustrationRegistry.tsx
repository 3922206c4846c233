/*
 * Maps names to two kinds of value: components, and the imported PNG sources, which go to an image
 * and cannot be rendered as elements. Entries made with `inLight` or `inDark` fix a colour set, a
 * drawing and a frame when this module loads. The drawing itself comes from a dynamic import of
 * `allDrawings`, reached through `loadLater`. Nothing here looks at the current appearance, so
 * whoever reads the registry picks the light or the dark key.
 */
import type { ComponentType } from 'react';
import filterEmptyDark from '#/../assets/images/64x64_Filter_Empty_Dark.png';
import filterEmptyLight from '#/../assets/images/64x64_Filter_Empty_Light.png';
import newsEmptyDark from '#/../assets/images/64x64-Empty-News-Dark-Image.png';
import newsEmptyLight from '#/../assets/images/64x64-Empty-News-Light-Image.png';
import settingsErrorDark from '#/../assets/images/64x64-Error-Settings-Dark-Image.png';
import settingsErrorLight from '#/../assets/images/64x64-Error-Settings-Light-Image.png';
import smartAppRating from '#/../assets/images/80x80-Brand-Rating-App.png';
import onboardingNotificationBanner from '#/../assets/images/onboarding-notification-banner.png';
import onboardingPending from '#/../assets/images/onboarding-pending.png';
import onboardingSuccess from '#/../assets/images/onboarding-success.png';
import { loadLater } from '#/platform/loading/loadLater';
import { AppNeedsToRelaunchErrorLight } from './AppNeedsToRelaunchErrorLight';
import type { allDrawings } from './allDrawings';
import { darkColors, type IllustrationColors, lightColors } from './colors';
import { type FrameProps, Illustration, type IllustrationProps } from './Illustration';
import { ListRetrievingErrorsDark } from './ListRetrievingErrorsDark';
import { ListRetrievingErrorsLight } from './ListRetrievingErrorsLight';

/**
 * Taken from a type-only import, which leaves no import behind at run time. Drawing names are thus
 * checked without tying this module statically to the drawings.
 */
type DrawingName = keyof typeof allDrawings;
type Frame = Pick<FrameProps, 'format' | 'width' | 'height'>;

/**
 * Takes the colours first, then the drawing and its frame, and returns a component. The default
 * frame is replaced as a whole, not merged: `{ format: 'bare', width: 64 }` keeps nothing of `{
 * width: 160 }`. Call it at module level, because each call makes a new component type, and React
 * would remount the illustration if that happened during a render.
 */
const draw =
  (colors: IllustrationColors) =>
  (name: DrawingName, frame: Frame = { width: 160 }): ComponentType<IllustrationProps> => {
    // Made once per entry and outside the returned component, so renders share one `Drawing` type.
    // The callback picks one drawing from the common module; entries that import it later get the
    // module already loaded.
    const Drawing = loadLater(async () => (await import('./allDrawings')).allDrawings[name]);
    // The later spread wins: `NoResultLight` has width 60, but given `width={100}` it is drawn
    // with 100, while frame values not passed stay. An explicit `undefined` also replaces the
    // frame's value.
    return (props) => (
      <Illustration colors={colors} {...frame} {...props}>
        <Drawing />
      </Illustration>
    );
  };

/**
 * The light and dark makers differ in nothing but the colour set, so a pair of entries should name
 * the same drawing and frame.
 */
const inLight = draw(lightColors);
const inDark = draw(darkColors);

/**
 * Shared by the stop-loss and take-profit entries in both appearances, so they keep one size. It
 * is the only frame here that sets a height as well as a width.
 */
const PRICE_LIMIT: Frame = { format: 'wide', width: 343, height: 116 };

/** Every illustration by its name: components that draw themselves, and sources of images. */
export const illustrationRegistry = {
  AppNeedsToRelaunchErrorLight,
  AppNeedsToRelaunchErrorDark: inDark('RenewedPhone'),
  CreateWatchlistLight: inLight('NewStar'),
  CreateWatchlistDark: inDark('NewStar'),
  EmptyNotificationErrorLight: inLight('RestingBell'),
  EmptyNotificationErrorDark: inDark('RestingBell'),
  EmptyTradeErrorLight: inLight('EmptyTray'),
  EmptyTradeErrorDark: inDark('EmptyTray'),
  ListRetrievingErrorsLight,
  ListRetrievingErrorsDark,
  LoginToCreateAWatchlistLight: inLight('LockedWatchlist'),
  LoginToCreateAWatchlistDark: inDark('LockedWatchlist'),
  NoResultLight: inLight('Magnifier', { width: 60 }),
  NoResultDark: inDark('Magnifier', { width: 60 }),
  PortfolioNotLoggedInErrorLight: inLight('LockedBriefcase'),
  PortfolioNotLoggedInErrorDark: inDark('LockedBriefcase'),
  ScheduledMaintainenceLight: inLight('MaintenanceDay'),
  ScheduledMaintainenceDark: inDark('MaintenanceDay'),
  WatchlistAddSymbolLight: inLight('AddedRow'),
  WatchlistAddSymbolDark: inDark('AddedRow'),
  ContextualBannerKYCLight: inLight('IdentityCard'),
  ContextualBannerKYCDark: inDark('IdentityCard'),
  ContextualBannerReadyToTradeLight: inLight('TradingPhone'),
  ContextualBannerReadyToTradeDark: inDark('TradingPhone'),
  ContextualBannerUpgradeToLiveLight: inLight('Rocket'),
  ContextualBannerUpgradeToLiveDark: inDark('Rocket'),
  ContextualBannerFundLight: inLight('Wallet'),
  ContextualBannerFundDark: inDark('Wallet'),
  ContextualBannerPushToTradeLight: inLight('RisingCandles'),
  ContextualBannerPushToTradeDark: inDark('RisingCandles'),
  SoftwareUpdateLight: inLight('UpdatedApp', { width: 128 }),
  SoftwareUpdateDark: inDark('UpdatedApp', { width: 128 }),
  ExpiredAccountErrorLight: inLight('Hourglass', { width: 40 }),
  ExpiredAccountErrorDark: inDark('Hourglass', { width: 40 }),
  DepositCardLight: inLight('DepositCard', { width: 40 }),
  DepositCardDark: inDark('DepositCard', { width: 40 }),
  WithdrawCardLight: inLight('WithdrawCard', { width: 40 }),
  WithdrawCardDark: inDark('WithdrawCard', { width: 40 }),
  TransferCardLight: inLight('SwappedCoins', { width: 40 }),
  TransferCardDark: inDark('SwappedCoins', { width: 40 }),
  HistoryCardLight: inLight('ClockFace', { width: 40 }),
  HistoryCardDark: inDark('ClockFace', { width: 40 }),
  StopLossLight: inLight('StopLoss', PRICE_LIMIT),
  StopLossDark: inDark('StopLoss', PRICE_LIMIT),
  TakeProfitLight: inLight('TakeProfit', PRICE_LIMIT),
  TakeProfitDark: inDark('TakeProfit', PRICE_LIMIT),

  // These appear on light and on dark ground.
  EmptyTradeLight: inLight('SignedOutAccount'),
  EmptyTradeDark: inDark('SignedOutAccount'),
  AccountStatusApplication: inLight('ApplicationForm', { width: 48 }),
  AccountStatusPending: inLight('PendingForm', { width: 48 }),
  AccountStatusBrand: inLight('BrandTile', { width: 48 }),
  ZelvarinBlue: inLight('BlueMark', { format: 'bare', width: 64 }),
  NoWatchlists: inLight('StarredList', { width: 64 }),
  NoPortfolio: inLight('Briefcase', { width: 64 }),
  WatchlitEmpty: inLight('BlankWatchlist', { width: 60 }),

  SettingsErrorLightImage: settingsErrorLight,
  SettingsErrorDarkImage: settingsErrorDark,
  NewsEmptyLightImage: newsEmptyLight,
  NewsEmptyDarkImage: newsEmptyDark,
  FilterEmptyLight: filterEmptyLight,
  FilterEmptyDark: filterEmptyDark,
  OnboardingPendingImage: onboardingPending,
  OnboardingSuccessImage: onboardingSuccess,
  OnboardingNotificationBanner: onboardingNotificationBanner,
  SmartAppRatingImage: smartAppRating,
};

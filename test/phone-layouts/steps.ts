/*
 * Lists, as plain data, the ways through the app that lead to its screens and sheets. Every step
 * presses on from where the one before it has ended, so moving or removing one can leave the next
 * without its button. Some also need what an earlier one has done: the price alert that is
 * submitted on the way to the order ticket is the one whose row is there to be removed later. Ids
 * of positions and orders come from the desk's report, and the lists are built from it before
 * anything is pressed.
 */
import type { DeskReport } from '../../sandbox/routes/dealing.ts';

/** A screen or a sheet, and what is pressed for it from where the last step has ended. */
export type Step = {
  readonly name: string;
  /**
   * After a sheet, the next step starts from the screen beneath it. So 'Close all positions' is
   * pressed on the screen that 'Positions' has opened, though the sheet for closing one came in
   * between.
   */
  readonly kind: 'screen' | 'long screen' | 'sheet';
  /** By their ids. */
  readonly presses: readonly string[];
};

/**
 * The presses keep the order in which they are given. With a name alone, as 'Home' has it, the
 * list is empty and the step takes the screen that is already there.
 */
const screen = (name: string, ...presses: string[]): Step => ({ name, presses, kind: 'screen' });
/** Draws what lies further down only when it comes into sight. */
const longScreen = (name: string, ...presses: string[]): Step => ({ name, presses, kind: 'long screen' });
/** It is closed again. */
const sheet = (name: string, ...presses: string[]): Step => ({ name, presses, kind: 'sheet' });

/**
 * Only these four names pass the type check, so a misspelt tab shows up before a run.
 * `tab('home')` gives `bottomNavigation.buttons.home`.
 */
const tab = (name: 'home' | 'watchLists' | 'discover' | 'portfolio') => `bottomNavigation.buttons.${name}`;
const buyButton = 'instrumentScreen.buySellButtons.buy';
const preferencesButton = 'instrumentScreen.header.rightSide.settings';
/**
 * The start of several ids. A button of one account has the account's number before it, as in
 * `5004-portfolioScreen.overview.accountCard.buttons.select`, while the button that confirms the
 * change has none.
 */
const ACCOUNTS = 'portfolioScreen.overview.accountCard';

/** The main screens, and each sheet whose button sends something. */
export const listSteps = ({ positions, orders }: DeskReport): Step[] => [
  longScreen('Home'),
  screen('Watchlist', tab('watchLists')),
  sheet('New watchlist', 'watchlistScreen.header.plus'),
  sheet(
    'Duplicate a watchlist',
    'watchlistScreen.header.manage',
    'manageWatchlistScreen.watchlistRow.3.duplicate.button',
  ),
  screen('Edit a watchlist', 'manageWatchlistScreen.watchlistRow.1.edit'),
  sheet('Delete a watchlist', 'editWatchlistScreen.deleteButton'),
  sheet('Rename a watchlist', 'editWatchlistScreen.name'),

  screen('Positions', 'backButton', tab('portfolio')),
  sheet('Close a position', `button.${positions[0]!.positionId}`),
  sheet('Close all positions', 'portfolioScreen.tradesView.button'),
  screen('Manage a position', `row.${positions[0]!.positionId}`),
  screen('Protect a position', 'managePositionScreen.tabs.option.Manage risk'),
  screen('Orders', 'manageTrade.back', 'portfolioScreen.tradesView.header.tabs.order'),
  sheet('Cancel an order', `button.${orders[0]!.orderId}`),
  sheet('Cancel all orders', 'portfolioScreen.tradesView.button'),
  screen('Manage an order', `row.${orders[0]!.orderId}`),
  sheet('Cancel the managed order', 'managePendingOrderScreen.cancelButton'),

  screen(
    'Instrument',
    'manageTrade.back',
    tab('discover'),
    'discoverScreen.searchInput',
    'searchScreen.symbolList.symbolRow.EURUSD',
  ),
  sheet('Quick trade', buyButton),
  sheet('Trade preferences', preferencesButton),
  sheet('Add to watchlists', 'instrumentScreen.header.rightSide.star'),
  screen('Price alert', 'priceAlerts.bell'),
  sheet('Kind of price alert', 'priceAlerts.priceAlertScreen.priceAlertTypeButton'),
  screen(
    'Order ticket',
    'priceAlerts.priceAlertScreen.plusIcon',
    'priceAlerts.priceAlertScreen.submitButton',
    'instrumentScreen.lotInput.settingsButton',
  ),
  screen(
    'Order ticket with protections',
    'orderEntryScreen.orderType.tabBar.option.limitStop',
    'sltpToggle.stopLoss.toggle.toggleSwitch',
    'sltpToggle.takeProfit.toggle.toggleSwitch',
  ),
  sheet(
    'Remove a price alert',
    'instrumentScreen.header.leftSide.backButton',
    'priceAlerts.priceAlertRow.removeButton',
  ),

  screen('Profile', tab('home'), 'homeScreen.appBar.profileButton'),
  sheet('Log out', 'profileMenuScreen.logOut'),
  sheet('Funding', 'profileMenuScreen.account.actions.funding'),
  screen('Deposit', 'profileMenuScreen.depositCta'),
  sheet('Funding method', 'quickDepositScreen.fundingMethodChip'),
  screen('History', 'quickDepositScreen.closeButton', 'profileMenuScreen.account.actions.history'),
  screen('Settings', 'historyScreenRedesign.appBar.backIcon', 'profileMenuScreen.account.actions.settings'),
  sheet('One-tap trading', 'profileMenuSettingsScreen.preferences.actions.oneTapTrading.switch'),
  sheet('Another language', 'profileMenuSettingsScreen.preferences.actions.language'),
  screen(
    'Accounts',
    'profileMenuSettingsScreen.backButton',
    'profileMenuScreen.account.actions.manageAccounts',
  ),
  sheet('Another account', 'demo.pressable', `5004-${ACCOUNTS}.buttons.select`),
  sheet(
    'Top up a demo account',
    `5004-${ACCOUNTS}.buttons.select`,
    `${ACCOUNTS}.confirmActivation.modal.primary.button`,
    'profileMenuScreen.demoTopUpCta',
  ),
  longScreen('Discover', 'profileMenuScreen.backButton', tab('discover'), tab('discover')),
];

/** The older generation of what the steps above have passed. */
export const OLDER_FLAGS = {
  BASE_MODAL_BOTTOMSHEET_2026_08: false,
  CHART_MVVM_2026_07: false,
  MANAGE_PENDING_ORDER_MVVM_2026_06: false,
};

/**
 * Needs an order in the report: without one, reading its id throws while the list is built. It
 * begins with a tab of the bottom navigation, so that has to be in sight at the start. Both sheets
 * are opened from the screen of the first step, which therefore has to stay ahead of them.
 */
export const listOlderSteps = ({ orders }: DeskReport): Step[] => [
  screen(
    'Modify an order',
    tab('portfolio'),
    'portfolioScreen.tradesView.header.tabs.order',
    `row.${orders[0]!.orderId}`,
  ),
  sheet('Cancel the modified order', 'portfolioScreen.modifyOrder.header.button.cancel'),
  sheet('Lifetime of an order', 'tradingScreen.orderEntry.orderDetails.buttons.edit'),
];

/** The way into the catalogue, as developers take it. */
export const WAY_TO_CATALOGUE = [
  'homeScreen.appBar.profileButton',
  'profileMenuScreen.toggleDebugMenu.switch',
  'errorSettings.floatingButton',
  'toggle-storybook.switch',
];

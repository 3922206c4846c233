/*
 * Runs the real menu and header view models against plain fake stores, the English messages and a
 * mocked launchSca. The stores are rebuilt before each test and shared through one variable, which
 * the builders read when they are called. As the view models read their stores on access, a test
 * can also change a fake after the menu is built and see the effect.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { createStringTable } from '#/localisation/logic/createStringTable';
import en from '#/localisation/messages/en.json';
import { ProfileMenuHeaderViewModel } from './ProfileMenuHeaderViewModel';
import { ProfileMenuScreenViewModel } from './ProfileMenuScreenViewModel';

// Vitest hoists this call above the imports, so the view models get the mock as well.
vi.mock('#/features/client-area/logic/launchSca', () => ({ launchSca: vi.fn() }));

const createStores = () => ({
  activeTradingAccountStore: { activeAccount: undefined as object | undefined },
  analyticsStore: { track: vi.fn() },
  authStore: {
    isAuthorized: true,
    hasPendingSessionRecovery: false,
    isLoggingOut: false,
    logout: vi.fn(async () => {
      // This reads the outer variable, which is assigned by the time a test logs out. The flag is
      // never cleared here, so the log-out stays in progress until the test ends it by hand.
      stores.authStore.isLoggingOut = true;
    }),
  },
  featureFlagsStore: { get: () => ({ payload: true }) },
  localeStore: { strings: createStringTable('en', en, en) },
  referFriendStore: { isLoading: false, referFriendAvailability: true },
  registrationStatusStore: { isPending: false, startTriage: vi.fn() },
  tradingAccountsStore: { hasTempAccountOnly: false },
  userProfileStore: {
    userProfile: {} as object | undefined,
    proApplications: [] as object[],
    refresh: vi.fn(),
  },
});

let stores: ReturnType<typeof createStores>;
/**
 * The fakes hold only part of what the real stores offer; the cast lets them pass the type check.
 */
const createMenu = () => new ProfileMenuScreenViewModel(stores as never);

beforeEach(() => {
  stores = createStores();
  // Drops the recorded calls and also the promise or rejection that an earlier test has set.
  vi.mocked(launchSca).mockReset();
});

describe('the header', () => {
  const createHeader = () => new ProfileMenuHeaderViewModel(stores as never);

  // The second name consists of a zero-width space, a blank and a soft hyphen, so nothing of it
  // can be seen and it counts as no name. In the third, what surrounds Ann is stripped.
  it.each([
    [undefined, 'Hi there'],
    [{ firstName: '\u200b \u00ad' }, 'Hi there'],
    [{ firstName: '\u200bAnn  ' }, 'Hi, Ann'],
  ])('greets %j with "%s"', (profile, greeting) => {
    stores.userProfileStore.userProfile = profile;
    expect(createHeader().greeting).toBe(greeting);
  });

  // The second account's blank nickname gives way to the account name. The third has neither a
  // group code nor a usable name, yet it is still labelled Live, because isDemo is not set.
  it.each([
    [{ groupCode: 'GBP-SB-000-E', nickname: ' Main ', accountName: 'Ann' }, ['Live', 'SB', 'Main']],
    [{ groupCode: 'USD-000', isDemo: true, nickname: ' ', accountName: 'Ann' }, ['Demo', 'CFD', 'Ann']],
    [{ nickname: null }, ['Live', undefined, undefined]],
  ])('describes the account %j', (account, labels) => {
    stores.activeTradingAccountStore.activeAccount = account;
    const { accountTypeLabel, productLabel, accountName } = createHeader();
    expect([accountTypeLabel, productLabel, accountName]).toEqual(labels);
  });
});

describe('the account section', () => {
  // With the offer, an empty list gives the row without the chip, one NotStarted application gives
  // both, and a Rejected one beside it takes the chip away. Without the offer, a Submitted
  // application still keeps the row, but a Rejected one does not.
  it.each([
    [true, [], true, false],
    [true, ['NotStarted'], true, true],
    [true, ['NotStarted', 'Rejected'], true, false],
    [false, ['Submitted'], true, false],
    [false, ['Rejected'], false, false],
  ])('with Pro offered: %s and applications %j', (isOffered, statuses, hasRow, hasChip) => {
    stores.userProfileStore.userProfile = { isProApplicationMenuVisible: isOffered };
    stores.userProfileStore.proApplications = statuses.map((status) => ({ status }));
    const { isZelvarinProVisible, isZelvarinProUpgradeVisible } = createMenu().accountVm;
    expect([isZelvarinProVisible, isZelvarinProUpgradeVisible]).toEqual([hasRow, hasChip]);
  });

  it('has no history for somebody with a temporary account alone', () => {
    expect(createMenu().accountVm.isHistoryVisible).toBe(true);
    stores.tradingAccountsStore.hasTempAccountOnly = true;
    expect(createMenu().accountVm.isHistoryVisible).toBe(false);
  });

  it('opens one page at a time, and reads the profile anew after the Pro page', async () => {
    // Unsettled until the test resolves it, so the checks in between see the page as open.
    const page = Promise.withResolvers<never>();
    vi.mocked(launchSca).mockReturnValue(page.promise);
    const menu = createMenu();
    const opening = menu.accountVm.onZelvarinProPress();
    // This press falls while the Pro page is open and must be dropped: the list of calls below
    // holds the Pro page alone.
    await menu.accountVm.onMyProfilePress();
    expect(menu.isOpening).toBe(true);
    expect(vi.mocked(launchSca).mock.calls).toEqual([[{ pathname: '/my-profile/pro' }]]);
    expect(stores.userProfileStore.refresh).not.toHaveBeenCalled();

    // A cancelled page resolves like any other, so the profile is still refreshed.
    page.resolve({ type: 'cancel' } as never);
    await opening;
    expect(stores.userProfileStore.refresh).toHaveBeenCalledOnce();
    expect(menu.isOpening).toBe(false);
  });

  it('is usable again after a page has failed to open', async () => {
    vi.mocked(launchSca).mockRejectedValue(new Error('no address'));
    const menu = createMenu();
    // The handler has to swallow the rejection, or this await would fail the test.
    await menu.accountVm.onZelvarinProPress();
    expect(menu.isOpening).toBe(false);
    expect(stores.userProfileStore.refresh).not.toHaveBeenCalled();
  });

  it('finishes a pending registration in place of the profile', async () => {
    stores.registrationStatusStore.isPending = true;
    await createMenu().accountVm.onMyProfilePress();
    expect(stores.registrationStatusStore.startTriage).toHaveBeenCalled();
    expect(launchSca).not.toHaveBeenCalled();
  });
});

describe('the referral', () => {
  it.each([
    [{ referFriendAvailability: true, isLoading: false }, true],
    [{ referFriendAvailability: false, isLoading: false }, false],
    [{ referFriendAvailability: true, isLoading: true }, false],
  ])('with %j its row is there: %s', (store, isVisible) => {
    stores.referFriendStore = store;
    expect(createMenu().referralVm.isVisible).toBe(isVisible);
  });

  it('opens its page once, and locks the menu meanwhile', async () => {
    const page = Promise.withResolvers<never>();
    vi.mocked(launchSca).mockReturnValue(page.promise);
    const menu = createMenu();
    // Both presses happen in the same tick, so the loading flag must be up as soon as the first
    // one returns.
    menu.referralVm.onReferFriendPress();
    menu.referralVm.onReferFriendPress();
    expect(launchSca).toHaveBeenCalledExactlyOnceWith({
      pathname: '/refer-a-friend',
      title: 'Refer a friend',
    });
    expect(menu.isOpening).toBe(true);
    page.resolve({ type: 'cancel' } as never);
    // The press returns nothing to wait for, so the test polls until the request has settled.
    await vi.waitFor(() => expect(menu.isOpening).toBe(false));
  });
});

describe('the log-out', () => {
  it('runs once, and its dialog closes only when it has failed', () => {
    // Taken off the menu and called on its own, which works because it is an arrow function and
    // keeps its instance.
    const { onLogOutPress, logOutDialogVm: dialog } = createMenu();
    onLogOutPress();
    dialog.onConfirm();
    // From here the log-out is running: a second confirmation must not start another, and the
    // cancel must not close the dialog.
    dialog.onConfirm();
    dialog.onCancel();
    expect(stores.authStore.logout).toHaveBeenCalledOnce();
    expect(dialog.isVisible).toBe(true);

    // Stands for a log-out that has ended without success. The dialog stays up until it is
    // cancelled, which now works.
    stores.authStore.isLoggingOut = false;
    expect(dialog.isVisible).toBe(true);
    dialog.onCancel();
    expect(dialog.isVisible).toBe(false);
  });

  it('keeps its dialog up when the account is gone and the menu is built anew', () => {
    // The new menu never saw the press that opened the dialog, so the dialog's visibility has to
    // come from isLoggingOut.
    Object.assign(stores.authStore, { isAuthorized: false, isLoggingOut: true });
    expect(createMenu()).toMatchObject({ isGuest: false, logOutDialogVm: { isVisible: true } });
  });

  it('is offered while the session waits for the network', () => {
    Object.assign(stores.authStore, { isAuthorized: false, hasPendingSessionRecovery: true });
    expect(createMenu().isGuest).toBe(false);
  });
});

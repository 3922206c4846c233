import type { AccountQuestion, FormValues } from '#/features/accounts/logic/accountForm';
import { PlatformTypes } from '#/features/accounts/logic/TradingAccount';
import { chooseLeverage } from './chooseLeverage';

type Form = {
  readonly questions: readonly AccountQuestion[];
  readonly values: FormValues;
  readonly visibleBlocks: readonly AccountQuestion[];
};

type Client = { isDemo: boolean; isPro: boolean; licence: string | undefined };

/** The only platform on which this app trades. */
export const ZELVARIN_PLATFORM_TYPE_ID = String(PlatformTypes.Zelvarin);

const DEMO_CURRENCY = 'USD';
const DEMO_LEVERAGE = '200';

/** They go back as the client area has filled them in, while it asks for them. */
const PASSED_ON = ['amount', 'copyTradingAccount', 'userEnteredMamToken', 'leverageNotification'];

const chooseDemoLeverage = (offered: readonly string[], proposed: string): string =>
  proposed || (offered.includes(DEMO_LEVERAGE) ? DEMO_LEVERAGE : (offered.find(Boolean) ?? ''));

/** The account that the user sees, with what nobody is asked for. */
export const toAccountRequest = (
  { questions, values, visibleBlocks }: Form,
  { isDemo, ...client }: Client,
): FormValues => {
  const passedOn = visibleBlocks.filter(({ id, value }) => PASSED_ON.includes(id) && value !== '');
  // It is chosen here, also where the client area's own pages would not ask for it.
  const leverage = questions.find(({ id }) => id === 'leverage');
  const offered = leverage?.type === 'select' ? Object.keys(leverage.options) : [];
  return {
    ...Object.fromEntries(passedOn.map(({ id, value }) => [id, value])),
    platformType: ZELVARIN_PLATFORM_TYPE_ID,
    accountType: values.accountType ?? '',
    currency: isDemo ? DEMO_CURRENCY : (values.currency ?? ''),
    leverage: isDemo
      ? chooseDemoLeverage(offered, String(values.leverage ?? ''))
      : chooseLeverage(offered, client),
  };
};

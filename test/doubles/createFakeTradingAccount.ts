/**
 * Makes a trading account whose id, accountId and login agree: id 7 gives 'default:7' and '7'. The
 * factory reads the id from the overrides before it lays them all on top, so a login given by the
 * caller still wins over the derived one.
 */
const createSample = (id: number) => ({
  id,
  accountId: `default:${id}`,
  login: String(id),
  accountName: 'Fake User',
  accountType: 'Ambrel',
  balance: 10_000,
  freeMargin: 10_000,
  currency: 'USD',
  connectorUrl: 'https://connector.fake.test',
  wsConnectorUrl: 'wss://connector.fake.test/ws',
  serverUrl: 'https://server.fake.test',
  isDemo: false,
  isEnabled: true,
  isFundable: true,
  isTemporary: false,
  leverage: '1:30',
  licence: 'asic',
  marginCallNotifications: 'Yes',
  stopOutNotifications: 'Yes',
  nickname: 'Fake Account',
  platformLabel: 'Zelvarin',
  platformType: 4,
  serverName: 'Fake Server',
  trading_account_metadata: [] as unknown[],
});

type TradingAccount = ReturnType<typeof createSample>;

export const createFakeTradingAccount = (overrides: Partial<TradingAccount> = {}): TradingAccount => ({
  ...createSample(overrides.id ?? 12_345_678),
  ...overrides,
});

/** A demo account as the client area gives it back after a deposit: money and leverage are texts. */
const sample = {
  id: 1,
  login: '12345678',
  balance: '60000.00',
  freeMargin: '0.00',
  leverage: '30',
  leverageValue: '1:30',
  groupCode: 'USD-ME-RR-000-E',
  accountType: 'Demo',
  currency: 'USD',
  accountName: 'Demo #1',
  nickname: 'Demo #1',
  isTemporary: false,
  isLocked: false,
  platformType: 4,
  status: null as string | null,
  platformLabel: null as string | null,
  demo_account_metadata: [] as unknown[],
  serverName: 'Zelvarin DEMO',
  serverUrl: 'https://server.fake.test',
  connectorUrl: 'https://connector.fake.test',
  serverId: 1201,
};

type DemoDepositResponse = typeof sample;

export const createFakeScaDemoDepositResponse = (
  overrides: Partial<DemoDepositResponse> = {},
): DemoDepositResponse => ({ ...sample, ...overrides });

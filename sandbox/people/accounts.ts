/*
 * Makes the accounts of the sandbox and tells their kinds apart. All kinds are variations of one
 * full live account, each laying its own values over it and the caller's changes over those.
 */
import type { SandboxAccount } from './Person.ts';

/**
 * The id and the name follow from the login: 5001 gives id 1 and "Live #1". Changes are spread
 * last and win over everything above them.
 */
const account = (login: number, changes: Partial<SandboxAccount>): SandboxAccount => ({
  id: login - 5000,
  login: String(login),
  accountName: `Live #${login - 5000}`,
  nickname: '',
  accountType: 'Ambrel',
  groupCode: 'USD-ME-RR-000-E',
  platformType: 4,
  platformLabel: 'Zelvarin',
  serverName: 'Zelvarin LIVE',
  currency: 'USD',
  balance: 10_000,
  freeMargin: 10_000,
  leverage: '30',
  leverageValue: '1:30',
  licence: 'scb',
  status: 'FULL_TRADING',
  isTemporary: false,
  isFundable: true,
  ...changes,
});

/** Money in an account, none of it in use. */
export const funds = (balance: number, currency: string) => ({ balance, freeMargin: balance, currency });

export const liveAccount = account;

export const demoAccount = (login: number, changes: Partial<SandboxAccount> = {}): SandboxAccount =>
  account(login, {
    accountName: `Demo #${login - 5000}`,
    accountType: 'Demo',
    serverName: 'Zelvarin DEMO',
    balance: 50_000,
    freeMargin: 50_000,
    demo_account_metadata: [],
    ...changes,
  });

export const temporaryAccount = (login: number, changes: Partial<SandboxAccount> = {}): SandboxAccount =>
  account(login, { accountName: 'Live', isTemporary: true, balance: 0, freeMargin: 0, ...changes });

/**
 * Built from the login, not the id, so it changes when an account is promoted.
 */
export const toAccountId = ({ login }: SandboxAccount): string => `default:${login}`;

export const isSpreadBet = ({ groupCode }: SandboxAccount): boolean => groupCode.includes('SB');

/**
 * Looks for the key alone, so the empty list that demoAccount sets is enough. No other kind may
 * carry this key.
 */
export const isDemo = (candidate: SandboxAccount): boolean => 'demo_account_metadata' in candidate;

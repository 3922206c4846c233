import type { AccountStatusSCA } from '../../src/network/client-area/clientAreaReplies.ts';
import { createApplication, PARTS, type Part } from '../application/Application.ts';
import type { RegistrationFields } from '../application/judgeRegistration.ts';
import { demoAccount, funds, liveAccount, temporaryAccount } from './accounts.ts';
import type { Person, SandboxAccount, SandboxUser } from './Person.ts';

const PASSWORD = 'sandbox';
const GERMAN_ACCOUNT = { licence: 'bafin', groupCode: 'EUR-ME-RR-000-E' };

/** The day on which everybody here was born who has not said otherwise. */
const BIRTHDAY = '07-03-1990';

const createUser = (id: number, firstName: string, status: AccountStatusSCA = 'client'): SandboxUser => ({
  id,
  firstName,
  lastName: 'Sandbox',
  status,
  licence: 'scb',
  country: 'ZA',
  city: 'Cape Town',
  locale: 'en',
  is2FAEnabled: false,
  tradingLevel: null,
  isZelvarinPro: false,
  isProApplicationMenuVisible: true,
  legal_entities: [
    status === 'client'
      ? { legal_entity: 'scb', status: 'active' }
      : { legal_entity: 'individual', status: 'pending' },
  ],
  dateOfBirth: BIRTHDAY,
  phone: `+2782555${String(id).padStart(4, '0')}`,
});

/** Whoever has just registered. */
export const createApplicant = (id: number, fields: RegistrationFields): SandboxUser => {
  const { firstName = '', lastName = '', country = '', legalEntity = '', phone, dateOfBirth } = fields;
  return {
    ...createUser(id, firstName, 'lead_1'),
    lastName,
    country,
    city: '',
    phone,
    dateOfBirth: dateOfBirth?.split('-').reverse().join('-'),
    legal_entities: [{ legal_entity: legalEntity, status: 'pending' }],
  };
};

const person = (
  id: number,
  firstName: string,
  accounts: SandboxAccount[],
  {
    status,
    pending,
    ...changes
  }: Partial<Person> & { status?: AccountStatusSCA; pending?: readonly Part[] } = {},
): Person => ({
  email: `${firstName.toLowerCase()}@sandbox.test`,
  password: PASSWORD,
  identity: `auth0|${id}`,
  user: createUser(id, firstName, status),
  application: createApplication(pending),
  accounts,
  ...changes,
});

/** One for each state that the app has to cope with. */
export const createPeople = (): Person[] => [
  person(1, 'Ann', [
    liveAccount(5001, { ...funds(12_480.35, 'USD'), nickname: 'Main' }),
    liveAccount(5002, { ...funds(3_215.8, 'GBP'), accountType: 'Spread betting', groupCode: 'GBP-SB-000-E' }),
    liveAccount(5003, { platformType: 1, platformLabel: 'MT5', serverName: 'MT5 LIVE' }),
    demoAccount(5004),
    liveAccount(5005, { ...funds(0, 'AUD'), groupCode: 'AUD-ME-RR-000-E' }),
  ]),
  // A second factor is wanted.
  person(
    2,
    'Otto',
    [
      liveAccount(5011, { ...funds(7_902.14, 'EUR'), groupCode: 'EUR-ME-RR-000-E' }),
      demoAccount(5012, funds(48_731.6, 'USD')),
      liveAccount(5013, { ...funds(0, 'CHF'), groupCode: 'CHF-ME-RR-000-E' }),
    ],
    { pin: '123456' },
  ),
  // The application for a live account is not complete, or waits for approval.
  person(3, 'Tess', [temporaryAccount(5021)], {
    status: 'lead_2',
    pending: ['legal', 'tradingAccountPreferences'],
  }),
  person(4, 'Paul', [temporaryAccount(5031)], { status: 'lead_5' }),
  // She begins with the account that has expired.
  person(5, 'Eve', [
    liveAccount(5041, { ...funds(0, 'USD'), status: 'EXPIRED' }),
    liveAccount(5042, funds(1_150, 'USD')),
  ]),
  person(6, 'Nora', []),
  person(7, 'Lou', [], { refusal: { status: 429, error: 'too_many_attempts' } }),
  person(8, 'Vera', [], { refusal: { status: 401, error: 'requires_verification' } }),
  // Signs in through another service, and has not registered.
  person(9, 'Gus', [], { identity: 'google-oauth2|9', user: undefined, pending: PARTS }),
  // Under the German regulator, where tax is withheld. His second account may only close trades.
  person(
    10,
    'Bert',
    [
      liveAccount(5051, { ...funds(9_340.6, 'EUR'), ...GERMAN_ACCOUNT }),
      liveAccount(5052, { ...funds(820, 'EUR'), ...GERMAN_ACCOUNT, status: 'CLOSE_ONLY' }),
    ],
    {
      user: {
        ...createUser(10, 'Bert'),
        licence: 'bafin',
        country: 'DE',
        city: 'Hamburg',
        legal_entities: [{ legal_entity: 'bafin', status: 'active' }],
      },
    },
  ),
  // On the way to a live account: before the knowledge check, before the check of her identity, while the broker
  // reads his application, and free to open one.
  person(11, 'Kim', [demoAccount(5061)], {
    status: 'lead_4',
    pending: ['quiz', 'id', 'tradingAccountPreferences'],
  }),
  person(12, 'Ida', [demoAccount(5071)], { status: 'lead_4', pending: ['id', 'tradingAccountPreferences'] }),
  person(13, 'Walt', [demoAccount(5081)], { status: 'lead_5', pending: ['id'] }),
  person(14, 'Dora', [demoAccount(5091)]),
  // Their live accounts have never traded: his is empty, hers is not.
  person(15, 'Finn', [liveAccount(5101, funds(0, 'USD'))]),
  person(16, 'Tara', [liveAccount(5111, funds(2_500, 'USD'))]),
  // Have no account yet: she has just registered, he has left in the middle of the questions.
  person(17, 'Lena', [], { status: 'lead_1', pending: PARTS }),
  person(18, 'Hugo', [], {
    status: 'lead_2',
    pending: ['tradingExperience', 'quiz', 'legal', 'id', 'tradingAccountPreferences'],
  }),
];

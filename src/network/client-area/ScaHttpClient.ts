/*
 * Sends the app's requests to the client area through two HTTP clients with the same base address,
 * one without credentials and one that gets its access token from `authStore`. Reads pass the
 * reply through `fitTo`, with an example where one is given, while writes hand back the data as it
 * came. Writes that end in `explain` reject with a ScaActionError when the server gave usable
 * reasons; other failures are passed on unchanged.
 */
import { type Example, fitTo } from '#/state/fitTo';
import {
  createHttpClient,
  type HttpClient,
  type HttpResponse,
  type RequestOptions,
} from '../http/HttpClient';
import { type GetCredentials, withAccessToken } from '../http/withAccessToken';
import type {
  HandOverTokens,
  LicenceConfigReply,
  QuickDeposit,
  QuickDepositReply,
  ReferFriendReply,
  ScaAllAccountsResponse,
  ScaCurrentUser,
} from './clientAreaReplies';
import { replaceLocale } from './replaceLocale';
import { ACCOUNTS, CURRENT_USER, ENTRIES, type Entry, LICENCES } from './replyExamples';
import { toScaActionError } from './ScaActionError';

/** Accepting the legal documents takes the client area longer than anything else. */
const LEGAL_TIMEOUT_MS = 50_000;

type Dependencies = {
  authStore: { tryToRefreshTokens: GetCredentials };
  endpointStore: { scaHttpAddress: string };
};

/**
 * A function, so that the locale is looked up when a form is requested and a change of language
 * counts from the next request.
 */
type Options = { getLocale: () => string | undefined };

type AccountId = string | number;

/** Whatever does not look like the example is left out, and nobody gets to draw it. */
type ReadOptions<Data> = RequestOptions & { example?: Example<Data> };

/**
 * For calls made with a token that the caller holds, not one from `authStore`.
 */
const toBearer = (accessToken: string) => ({ Authorization: `Bearer ${accessToken}` });

const toData = <Data>({ data }: HttpResponse<Data>): Data => data;

/** For writes whose reasons the user gets to see. */
const explain = (error: unknown): never => {
  // Throws instead of returning, so the promise stays rejected after `catch`. The return type
  // `never` keeps the type of a successful call as it was.
  throw toScaActionError(error);
};

/** The client area: registration, the user's profile, onboarding, trading accounts and funding. */
export class ScaHttpClient {
  /**
   * The arrow functions below are set up before the constructor body fills these fields. That
   * works because they read `this` only when called; an initialiser that used a client at once
   * would find it undefined.
   */
  private readonly publicHttpClient: HttpClient;
  private readonly httpClient: HttpClient;
  private readonly getLocale: Options['getLocale'];

  constructor({ authStore, endpointStore }: Dependencies, { getLocale }: Options) {
    // Reads the store whenever it is called, so the address is not fixed at construction.
    const baseURL = () => endpointStore.scaHttpAddress;
    this.publicHttpClient = createHttpClient({ baseURL });
    // The wrapping arrow keeps `authStore` as `this` inside `tryToRefreshTokens`, which passing
    // the bare method would lose.
    this.httpClient = withAccessToken(createHttpClient({ baseURL }), (options) =>
      authStore.tryToRefreshTokens(options),
    );
    this.getLocale = getLocale;
  }

  /** Hears the failures of signed-in calls only. */
  readonly onError = (interceptor: (error: unknown) => void) => this.httpClient.onError(interceptor);

  // Open to everybody

  readonly requestTranslations = (locale: string) =>
    this.readPublic<Record<string, string>>(`translations/${encodeURIComponent(replaceLocale(locale))}`);
  readonly getLicenceConfig = () =>
    this.readPublic<LicenceConfigReply>('api/licence/config', { example: LICENCES });
  readonly getRegisterForm = () => {
    const locale = this.getLocale();
    // Without a locale the header is left out altogether. With one it carries the client area's
    // own code, so `es-ES` is sent as `es` and `zh-HK` as `zh-TW`.
    const headers = locale ? { 'Accept-Language': replaceLocale(locale) } : undefined;
    return this.readPublic<Entry[]>('orvo/users/register', { headers, example: ENTRIES }) as Promise<unknown>;
  };
  readonly registerUser = (registration: object) =>
    this.publicHttpClient.post<unknown>('orvo/users/register', registration).then(toData);
  /** For a person whom the identity provider knows and the client area does not. */
  readonly registerSocialUser = (accessToken: string, registration: object) =>
    this.publicHttpClient
      .post<unknown>('orvo/users/register/social', registration, { headers: toBearer(accessToken) })
      .then(toData);
  readonly createRegistrationHandoff = (accessToken: string) =>
    this.publicHttpClient
      .post<{ handoff: string }>('orvo/users/register/handoff', undefined, { headers: toBearer(accessToken) })
      .then(toData);

  // The user

  readonly getCurrentUser = () => this.read<ScaCurrentUser>('api/users/me', { example: CURRENT_USER });
  readonly getReferFriendData = () => this.read<ReferFriendReply>('api/raf');
  /**
   * Goes through `write` because it is a POST, so the reply is not fitted to an example.
   */
  readonly getTokens = () => this.write<HandOverTokens>('post', 'api/connection-bridge/app');

  // Onboarding: the questions of a step, then its answers

  readonly getEmploymentAndIncome = () => this.readEntries('api/verification/employmentAndIncome');
  readonly putEmploymentAndIncome = (answers: object) =>
    this.write('put', 'api/verification/employmentAndIncome', answers);
  readonly getQuiz = () => this.readEntries('api/quiz/questions');
  readonly postQuiz = (answers: object) => this.write<unknown>('post', 'api/quiz/answers', answers);
  readonly getTradingExperience = () => this.readEntries('api/verification/tradingExperience');
  readonly putTradingExperience = (answers: object) =>
    this.write('put', 'api/verification/tradingExperience', answers);
  readonly getProCertification = () => this.readEntries('api/verification/pro/requirements');
  readonly postProCertification = (answers: object) => this.write('post', 'api/verification/pro', answers);
  readonly getKyc = () => this.readEntries('api/verification/additional-details');
  readonly putKyc = (answers: object) => this.write('put', 'api/verification/additional-details', answers);
  readonly getNationalIdRequirement = (nationality: string) =>
    this.read<{ required: boolean }>('api/verification/additional-details/national-id-requirement', {
      queryParams: { nationality },
    });
  readonly getLegal = () => this.read('api/verification/legal');
  /**
   * Passes its own time limit of 50 seconds through the options of `write`.
   */
  readonly putLegal = (acceptances: object) =>
    this.write('put', 'api/verification/legal', acceptances, { timeout: LEGAL_TIMEOUT_MS });
  /** By which the client area opens the first live account. */
  readonly putTradingPreferences = (preferences: object) =>
    this.write('put', 'api/verification/preferences', preferences).catch(explain);

  // Trading accounts

  readonly getAllAccounts = () =>
    this.read<ScaAllAccountsResponse>('api/accounts/all', { example: ACCOUNTS });
  readonly getLiveAccountRequirements = () => this.readEntries('api/accounts/form/requirements');
  readonly getDemoAccountRequirements = () => this.readEntries('api/accounts/demo/requirements');
  readonly createLiveTradingAccount = (form: object) =>
    this.write<unknown>('post', 'api/accounts', form).catch(explain);
  readonly createDemoTradingAccount = (form: object) =>
    this.write<unknown>('post', 'api/accounts/demo', form).catch(explain);
  /**
   * Live and demo accounts differ only in the path: id 7 gives `api/accounts/7` or
   * `api/accounts/demo/7`. The id is encoded so that a slash in it cannot lead to another path.
   */
  readonly updateAccount = (id: AccountId, changes: object, isDemo: boolean) =>
    this.write<unknown>(
      'patch',
      `api/accounts/${isDemo ? 'demo/' : ''}${encodeURIComponent(id)}`,
      changes,
    ).catch(explain);
  readonly resetAccountPassword = (id: AccountId) =>
    this.write('put', `api/accounts/${encodeURIComponent(id)}/reset-password`).catch(explain);

  // Funding

  /** `null` for a client who has none. */
  readonly getFundingMethodsList = () =>
    this.read<Entry[] | null>('api/fundings/list/methods', { example: [null, ENTRIES] });
  readonly getAccountFundingMethods = (id: AccountId) =>
    this.read(`api/profile/account/${encodeURIComponent(id)}/funding-methods`);
  /**
   * Has no `explain`, so a refusal arrives as the error of the HTTP client, without its reasons
   * drawn out.
   */
  readonly initiateQuickDeposit = (deposit: QuickDeposit) =>
    this.write<QuickDepositReply>('post', 'api/fundings', deposit);
  /**
   * The account is named by `login` in the body here, not by an id in the path as in
   * `updateAccount`.
   */
  readonly depositDemoAccount = (deposit: { login: string; amount: number }) =>
    this.write<unknown>('patch', 'api/accounts/demo/deposit', deposit);

  /**
   * The counterpart of `read` for people who are not signed in: it differs only in the client it
   * uses.
   */
  private readPublic<Data = unknown>(
    path: string,
    { example, ...options }: ReadOptions<Data> = {},
  ): Promise<Data> {
    return this.publicHttpClient.get(path, options).then(({ data }) => fitTo<Data>(example, data) as Data);
  }

  /**
   * `example` is taken out of the options first, so that only real request options reach the HTTP
   * client. An example may also list alternatives: with `[null, ENTRIES]` a null reply stays null,
   * which `getFundingMethodsList` relies on.
   */
  private read<Data = unknown>(path: string, { example, ...options }: ReadOptions<Data> = {}): Promise<Data> {
    return this.httpClient.get(path, options).then(({ data }) => fitTo<Data>(example, data) as Data);
  }

  /**
   * Gives `unknown` although the entries were fitted, so callers have to check the questions
   * before they use them.
   */
  private readEntries(path: string): Promise<unknown> {
    return this.read<Entry[]>(path, { example: ENTRIES });
  }

  /** Without a type the reply is nobody's business. */
  private write<Data = void>(
    method: 'post' | 'put' | 'patch',
    path: string,
    body?: object,
    options?: RequestOptions,
  ): Promise<Data> {
    // `mayBeSilent` comes after the spread, so no caller can switch it off through `options`.
    // `Data` is only asserted here: nothing compares the reply with it at run time.
    return this.httpClient[method]<Data>(path, body, { ...options, mayBeSilent: true }).then(toData);
  }
}

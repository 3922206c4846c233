/*
 * Runs the sandbox as a real HTTP server and plays through a client's application: registering,
 * the verification steps, the quiz, the wish for an account, and approval. Each test gets a
 * sandbox of its own, started before it and closed after it, so nothing one test changes reaches
 * the next. Requests go through send; callAs binds a token and the client-area prefix to it, and
 * open signs in a person of the sandbox first. Time is moved by laterMs instead of by waiting,
 * because the sandbox asks the clock function anew on its calls.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { brokerNow } from '../people/tokens.ts';
import { type RunningSandbox, startSandbox } from '../startSandbox.ts';

const DAY_MS = 86_400_000;

let sandbox: RunningSandbox;
/**
 * Milliseconds by which the sandbox's clock runs ahead. A test raises it after the start, and the
 * running sandbox follows, since the function given as now reads the variable when it is called.
 */
let laterMs = 0;
// The offset goes back to 0 before the new sandbox starts; otherwise a test that jumped ahead
// would hand its late clock to the next one.
beforeEach(async () => {
  laterMs = 0;
  sandbox = await startSandbox({ now: () => brokerNow() + laterMs });
});
afterEach(() => sandbox.close());

/**
 * Sends one request and gives back its status and body, whatever the status, so that refusals can
 * be compared like successes. The content type and the token are added just where there is a body
 * or a token.
 */
const send = async (method: string, path: string, body?: object, token?: string) => {
  const reply = await fetch(`${sandbox.address}/${path}`, {
    method,
    headers: {
      ...(body && { 'Content-Type': 'application/json' }),
      ...(token && { Authorization: `Bearer ${token}` }),
    },
    body: body && JSON.stringify(body),
  });
  const text = await reply.text();
  // Pages come back as text, recognised by their leading "<", and an empty reply, such as that of
  // a 204, stays an empty string, because JSON.parse would throw on it.
  return { status: reply.status, body: text.startsWith('<') ? text : text && JSON.parse(text) };
};

/**
 * The default password is the one that open relies on for the people of the sandbox; somebody who
 * signed up passes their own.
 */
const signIn = async (username: string, password = 'sandbox'): Promise<string> => {
  const { body } = await send('POST', 'identity/oauth/token', { grant_type: 'password', username, password });
  return body.access_token;
};

/** The calls that somebody makes who is signed in. */
const callAs = (token: string) => (method: string, path: string, body?: object) =>
  send(method, `client-area/${path}`, body, token);

const open = async (name: string) => callAs(await signIn(`${name}@sandbox.test`));

const zara = {
  country: 'ZA',
  legalEntity: 'individual',
  phone: '+27825550101',
  firstName: 'Zara',
  lastName: 'Nkosi',
  dateOfBirth: '1991-04-02',
};

const details = {
  country: 'ZA',
  nationality: 'ZA',
  placeOfBirth: 'ZA',
  nationalId: '9104025800085',
  dateOfBirth: '1990-03-07',
  streetNumber: '4',
  streetName: 'Long Street',
  city: 'Cape Town',
  zipCode: '8001',
  state: '',
};

const employment = {
  workStatus: 'employed',
  workIndustry: 'Health',
  workPosition: 'Manager',
  annualIncome: 'upTo50',
  savings: 'upTo10',
  sourceOfFunds: 'salary',
  degreeOfRisk: 'High',
};

/**
 * Answer "1" is right for margin, spread and short, and for no other question. The score of 3 in
 * the test of the block rests on that, so a change here has to be carried over there.
 */
const rightAnswers = {
  ...{ leverage: '2', margin: '1', stopLoss: '3', spread: '1', cfd: '2' },
  ...{ closeOut: '3', gap: '2', short: '1', swap: '3', volatility: '2' },
};
/**
 * The same ten keys, each answered "1": every question is answered, but just three of them
 * rightly, which is below the required score of 7.
 */
const wrongAnswers = Object.fromEntries(Object.keys(rightAnswers).map((key) => [key, '1']));

/**
 * A leverage of 200 is one that an ordinary client gets: the tests below have 500 refused to Zara,
 * and 1000 granted to Hugo once he is a professional client.
 */
const wish = { platformType: '4', accountType: 'Ambrel', currency: 'USD', leverage: '200' };

it('somebody registers, applies, and trades with real money once all is verified', async () => {
  const login = { email: 'zara@test.example', password: 'Secret-123' };
  expect(await send('POST', 'identity/dbconnections/signup', login)).toMatchObject({ status: 200 });
  const call = callAs(await signIn(login.email, login.password));
  // Signing up gives a login but no client: until the registration below is sent, the client area
  // answers 403.
  expect(await call('GET', 'api/verification/legal')).toMatchObject({ status: 403 });

  const registered = await call('POST', 'orvo/users/register/social', zara);
  expect(registered).toMatchObject({ status: 200, body: { email: login.email } });
  // Sending the same registration again is harmless and gives the same reply, while other data
  // under the same login is a conflict, answered with 409.
  expect(await call('POST', 'orvo/users/register/social', zara)).toEqual(registered);
  const other = { ...zara, lastName: 'Dlamini' };
  expect(await call('POST', 'orvo/users/register/social', other)).toMatchObject({ status: 409 });

  const steps: [string, string, object][] = [
    ['PUT', 'api/verification/additional-details', { ...details, dateOfBirth: zara.dateOfBirth }],
    ['PUT', 'api/verification/employmentAndIncome', employment],
    ['PUT', 'api/verification/tradingExperience', { hasTraded: 'no', qualification: 'course' }],
    ['POST', 'api/quiz/answers', rightAnswers],
    ['PUT', 'api/verification/legal', { agreeAll: true, agreeDeclaration: true }],
  ];
  // Before each of the five steps the wish for an account is tried and has to be refused, which
  // shows that no shorter run of steps is enough. It is first accepted further down, after the
  // last step and the identity document.
  for (const [method, path, answers] of steps) {
    expect(await call('PUT', 'api/verification/preferences', wish)).toMatchObject({ status: 422 });
    expect((await call(method, path, answers)).status).toBeLessThan(300);
  }
  const { verification } = (await call('GET', 'api/users/me')).body;
  expect(verification).toMatchObject({
    legal: 'verified',
    id: 'pending',
    webIdUrl: '/verification/identity',
  });
  // The page for the document and the wallet are called without a bearer token; text1 is what ties
  // both requests to Zara.
  const { text1 } = (await call('POST', 'api/connection-bridge/app', {})).body;
  await send('POST', 'verification/identity', { text1, document: 'passport' });

  // The answers are complete by now, so the leverage alone is at fault, and the reply has to name
  // it.
  const tooMuch = { ...wish, leverage: '500' };
  expect(await call('PUT', 'api/verification/preferences', tooMuch)).toMatchObject({
    status: 422,
    body: { errors: [{ translation_key: 'form_trading_account_request.errors.leverage' }] },
  });
  expect(await call('PUT', 'api/verification/preferences', wish)).toMatchObject({ status: 204 });
  // Repeating the wish must not open a second account. The list read next proves it: one temporary
  // account, and others is empty.
  expect(await call('PUT', 'api/verification/preferences', wish)).toMatchObject({ status: 204 });
  const [temporary, ...others] = (await call('GET', 'api/accounts/all')).body.accounts;
  expect([temporary.isTemporary, others]).toEqual([true, []]);
  // While the first account is temporary, no further one can be opened. The same request succeeds
  // at the end of the test, after the approval.
  expect(await call('POST', 'api/accounts', wish)).toMatchObject({ status: 422 });
  // The deposit goes to the login of the temporary account, so it has to come before the approval,
  // which replaces that login.
  await send('POST', 'wallet/deposit/account', { text1, login: temporary.login, amount: '250' });

  await send('POST', `sandbox/people/${login.email}/approve`);
  const [account] = (await call('GET', 'api/accounts/all')).body.accounts;
  const { id } = temporary;
  // Approval turns the temporary account into a real one: the id and the 250 paid in are kept, but
  // the login is a new one.
  expect(account).toMatchObject({ id, isTemporary: false, balance: 250, currency: 'USD', leverage: '200' });
  expect(account.login).not.toBe(temporary.login);
  expect((await call('GET', 'api/users/me')).body.user).toMatchObject({
    status: 'client',
    city: 'Cape Town',
  });
  expect(await call('POST', 'api/accounts', wish)).toMatchObject({ status: 200 });
});

it('an application is approved by itself where the sandbox is told so', async () => {
  // The sandbox from beforeEach knows no approvalMs, so it is closed and replaced. The new one
  // goes into the same variable, which lets send find its address and afterEach close it.
  await sandbox.close();
  sandbox = await startSandbox({ now: () => brokerNow() + laterMs, approvalMs: 10_000 });
  const call = await open('ida');
  const readStatus = async () => (await call('GET', 'api/users/me')).body.user.status;
  expect((await call('PUT', 'api/verification/preferences', wish)).status).toBe(204);
  expect(await readStatus()).toBe('lead_5');
  // Exactly the approvalMs of 10_000 is added to the clock, and the next reading of the status
  // already shows the client.
  laterMs = 10_000;
  expect(await readStatus()).toBe('client');
});

// Each case names the changed fields, the field to look at and its expected error; undefined
// stands for an empty list of errors. The first one shows that capitals and a trailing space do
// not hide an address that is taken.
it.each([
  [{ username: 'ANN@sandbox.test ' }, 'username', 'validators.email.could_not_register'],
  [{ username: 'new@test' }, 'username', 'validators.email.invalid'],
  [{ username: 'gus@sandbox.test' }, 'username', undefined],
  [{ phone: '+270' }, 'phone', 'validators.phone.invalid'],
  [{ phone: '+27825550101' }, 'phone', undefined],
  [{ firstName: 'Aaaa', lastName: 'Ng' }, 'firstName', 'validators.name.invalid'],
  [{ firstName: 'Anne-Marie', lastName: 'O’Neill' }, 'lastName', undefined],
  [{ firstName: 'Ravi s/o Kumar', lastName: "'t Hart" }, 'lastName', undefined],
])('a look at %j says what is wrong and registers nobody', async (fields, key, error) => {
  // The invalid title makes every one of these requests fail, so that a case with an otherwise
  // good field still gets its 422 and creates nobody.
  const probe = { title: 'INVALID_TITLE', licence: 'scb', country: 'ZA', ...fields };
  const { status, body } = await send('POST', 'client-area/orvo/users/register', probe);
  const { title, [key]: child } = body.errors.children;
  expect([status, title.errors, child.errors]).toEqual([
    422,
    ['validators.title.invalid'],
    error ? [error] : [],
  ]);
});

it('nobody registers under age, or from a country without the entity', async () => {
  // The birthday in 2010 is too recent by default, so a call of register succeeds only where it
  // overrides it.
  const form = { ...zara, username: 'new@test.example', password: 'Secret-123', dateOfBirth: '2010-01-01' };
  const register = (changes: object) =>
    send('POST', 'client-area/orvo/users/register', { ...form, ...changes });
  // toEqual allows no further complaint: China adds the demand for a chineseName, "joint" is
  // refused as legal entity, and the birthday comes from the form itself.
  expect((await register({ country: 'CN', legalEntity: 'joint' })).body.errors.children).toEqual({
    chineseName: { errors: ['validation.required'] },
    legalEntity: { errors: ['validators.legal_entity.invalid'] },
    dateOfBirth: { errors: ['validators.date_of_birth.too_young'] },
  });
  expect(await send('GET', `sandbox/people/${form.username}`)).toMatchObject({ status: 404 });
  const first = await register({ dateOfBirth: '1990-01-01' });
  // The second, identical registration has to repeat the whole first reply, not merely its status.
  expect([first.status, await register({ dateOfBirth: '1990-01-01' })]).toEqual([200, first]);
});

describe('personal details', () => {
  // The third value lists the fields refused, or is undefined where the details pass. The South
  // African number of 13 digits does not fit an Italian; a Pole has to say which number it is; a
  // German needs none; a resident of GB lacks a state; and one of AE may leave the postcode empty.
  it.each([
    ['ZA', {}, undefined],
    ['ZA', { zipCode: 'LS1 1AA' }, ['zipCode']],
    ['ZA', { nationality: 'IT' }, ['nationalId']],
    ['ZA', { nationality: 'PL', nationalId: '44051401359' }, ['nationalIdType']],
    ['ZA', { nationality: 'PL', nationalId: '44051401359', nationalIdType: 'pesel' }, undefined],
    ['ZA', { nationality: 'DE', nationalId: '', dateOfBirth: '07-03-1990' }, ['dateOfBirth']],
    ['GB', { zipCode: 'LS1 1AA' }, ['state']],
    ['AE', { zipCode: '', state: 'DU', corIdNumber: '784-1990-1234567-1' }, undefined],
  ])('of a resident of %s with %j', async (country, changes, wrong) => {
    // The country of residence is set on the person before signing in, since the details sent are
    // judged against the stored country.
    await send('PATCH', 'sandbox/people/lena', { user: { country } });
    const call = await open('lena');
    const sent = { ...details, country, ...changes };
    const { status, body } = await call('PUT', 'api/verification/additional-details', sent);
    expect(status).toBe(wrong ? 422 : 204);
    if (wrong) expect([body.code, Object.keys(body.errors.children)]).toEqual([422, wrong]);
    const { verification } = (await call('GET', 'api/users/me')).body;
    // Refused details leave the step pending, so a failed attempt stores no verification.
    expect(verification.personal).toBe(wrong ? 'pending' : 'verified');
  });
});

// Each case spoils the good answers in one way. Low risk lacks its confirmation, "Other" lacks its
// text, an employed person claims no income, and a student has neither income nor savings. The
// last is reported at savings, since only employed people are refused for the income itself.
it.each([
  [{ degreeOfRisk: 'Low' }, 'confirm'],
  [{ workPosition: 'Other' }, 'otherWorkPosition'],
  [{ annualIncome: 'none' }, 'annualIncome'],
  [{ workStatus: 'student', annualIncome: 'none', savings: 'none' }, 'savings'],
])('employment with %j is refused', async (changes, key) => {
  const call = await open('lena');
  const answers = { ...employment, ...changes };
  const { status, body } = await call('PUT', 'api/verification/employmentAndIncome', answers);
  expect([status, Object.keys(body.errors.children)]).toEqual([422, [key]]);
});

it('who fails the quiz twice waits for a week', async () => {
  const call = await open('kim');
  const answer = () => call('POST', 'api/quiz/answers', wrongAnswers);
  expect((await answer()).body).toEqual({ result: 'fail-retry', failedCount: 1, blockedUntil: null });
  expect((await call('GET', 'api/quiz/questions')).body).toHaveLength(10);
  const { result, failedCount, blockedUntil } = (await answer()).body;
  expect([result, failedCount]).toEqual(['block', 2]);
  // Rounded to whole days, because some real time passes between the answer and this reading of
  // the clock.
  expect(Math.round((Date.parse(blockedUntil) - brokerNow()) / DAY_MS)).toBe(7);
  // While the block lasts, answering and reading the questions give the same refusal. A third
  // attempt neither raises failedCount above 2 nor moves blockedUntil.
  const data = { blockedUntil, result, failedCount, score: 3, requiredScore: 7 };
  for (const ask of [answer, () => call('GET', 'api/quiz/questions')]) {
    expect(await ask()).toMatchObject({
      status: 403,
      body: { code: 403, id: 'page_quiz.user_blocked', data },
    });
  }
  // Seven days is the full length of the block, so the questions can be read again from here on.
  laterMs = 7 * DAY_MS;
  // The old session is over by then.
  expect((await (await open('kim'))('GET', 'api/quiz/questions')).status).toBe(200);
  expect((await answer()).body).toMatchObject({ result: 'fail-retry', failedCount: 1 });
});

it('two criteria make a professional client, who is asked for less and agrees to more', async () => {
  const call = await open('hugo');
  const criteria = { tradeVolume: 'yes', portfolio: 'no', profession: 'no' };
  // One "yes" out of three is refused, and the second one tips the decision.
  expect((await call('POST', 'api/verification/pro', criteria)).status).toBe(422);
  expect((await call('POST', 'api/verification/pro', { ...criteria, profession: 'yes' })).status).toBe(204);
  // A professional client skips the trading experience and the quiz, but has to give one consent
  // more, agreeProtections, without which the legal step is refused.
  expect((await call('GET', 'api/users/me')).body).toMatchObject({
    user: { isZelvarinPro: true },
    verification: { tradingExperience: 'skipped', quiz: 'skipped' },
  });
  const consents = { agreeAll: true, agreeDeclaration: true };
  expect((await call('PUT', 'api/verification/legal', consents)).status).toBe(422);
  const all = { ...consents, agreeProtections: true };
  expect((await call('PUT', 'api/verification/legal', all)).status).toBe(204);
  const highest = { ...wish, leverage: '1000' };
  expect((await call('PUT', 'api/verification/preferences', highest)).status).toBe(204);
});

it('a register knows the British, so that they show no document', async () => {
  await send('PATCH', 'sandbox/people/ida', { user: { country: 'GB' } });
  const call = await open('ida');
  const read = async () => (await call('GET', 'api/users/me')).body.verification;
  expect(await read()).toMatchObject({ has_electronic_verification: true, id: 'pending' });
  // Five seconds later the register has answered: id is verified although no document was sent.
  laterMs = 5000;
  expect(await read()).toMatchObject({ electronicallyVerified: true, id: 'verified' });
});

it('finds addresses, and their parts', async () => {
  const token = await signIn('lena@sandbox.test');
  const ask = (path: string) => send('GET', `bff/v1/address-autocomplete${path}`, undefined, token);
  const { results } = (await ask('?country=DEU&query=12%20linden%20ham&take=7&language=de')).body;
  // The pieces "12", "linden" and "ham" find the address as beginnings of its parts, in another
  // order than it is written. The parts returned below carry the same keys as the address fields
  // of the details form.
  expect(results).toMatchObject([{ suggestion: 'Lindenstraße 12, 20457 Hamburg' }]);
  expect((await ask(`/format?formatUrl=${results[0].format}`)).body).toEqual({
    streetNumber: '12',
    streetName: 'Lindenstraße',
    city: 'Hamburg',
    zipCode: '20457',
  });
});

it('every question has its texts in each language', async () => {
  const call = await open('hugo');
  // Hugo becomes a professional client first, so the forms are read in the state they have for
  // him.
  await call('POST', 'api/verification/pro', { tradeVolume: 'yes', portfolio: 'no', profession: 'yes' });
  const forms = ['employmentAndIncome', 'tradingExperience', 'pro/requirements', 'legal'].map(
    (part) => `api/verification/${part}`,
  );
  const questions = (
    await Promise.all([...forms, 'api/quiz/questions'].map((path) => call('GET', path)))
  ).flatMap(({ body }) => body);
  // Collects the key of each text that a question refers to. Placeholders, help texts, sub texts
  // and the values in data are names within the question's own translation_domain; contents bring
  // their own domain, and modal_body is a complete key already.
  const keys = questions.flatMap(({ data = {}, extra }) => [
    ...[extra.placeholder, extra.help_text, extra.sub_text, ...Object.values(data)]
      .filter(Boolean)
      .map((name) => `${extra.translation_domain}.${name}`),
    ...(extra.contents ?? []).map(
      (content: Record<string, string>) => `${content.translation_domain}.${content.translation_key}`,
    ),
    ...(extra.modal_body ? [extra.modal_body] : []),
  ]);
  const [english, ...others] = await Promise.all(
    ['en', 'de', 'ar'].map(async (locale) => (await send('GET', `client-area/translations/${locale}`)).body),
  );
  // Comparing lists with an empty one makes a failure print the keys concerned. In German and
  // Arabic, a text equal to the English one counts as untranslated.
  expect(keys.filter((key) => !english[key])).toEqual([]);
  for (const texts of others) expect(keys.filter((key) => texts[key] === english[key])).toEqual([]);
});

it.each([
  ['http://localhost:8081', undefined],
  ['http://127.0.0.1:8081', true],
])('an app opened at %s has the flags for it', async (origin, value) => {
  const reply = await fetch(`${sandbox.address}/flags/sdk/evalx/sandbox/context`, {
    method: 'REPORT',
    headers: { origin, 'Content-Type': 'application/json' },
    body: '{}',
  });
  expect((await reply.json()).NATIVE_ONBOARDING_02_2026?.value).toBe(value);
});

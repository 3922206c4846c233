import { when } from 'mobx';
import { expect, it, vi } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import type { SocialProvider } from '../logic/AuthService';
import { IdentityProviderError, IdentityProviderUnreachableError } from '../logic/IdentityProviderError';
import { startSocialRegistration } from '../logic/startSocialRegistration';
import { MfaPinEntryScreenViewModel } from './MfaPinEntryScreenViewModel';

vi.mock('../logic/startSocialRegistration', () => ({ startSocialRegistration: vi.fn() }));

const { mfaPinEntryScreen, registerErrors } = localeMap.en;
const refusal = (status: number, error: string) => new IdentityProviderError(status, { error });

type Course = { failure?: Error; isPending?: boolean; socialProvider?: SocialProvider };

const start = ({ failure, isPending = false, socialProvider }: Course = {}) => {
  const sent: string[] = [];
  const steps: string[] = [];
  vi.mocked(startSocialRegistration).mockImplementation(async () => void steps.push('registration'));
  const loginWithOtp = async (otp: string) => {
    sent.push(otp);
    if (failure) throw failure;
  };
  const stores = {
    analyticsStore: { track: (event: string) => steps.push(event) },
    authStore: { loginWithOtp },
    localeStore: { strings: localeMap.en },
    registrationStatusStore: { isPending },
  };
  const vm = new MfaPinEntryScreenViewModel(stores as never, { mfaToken: 'token', socialProvider });
  const change = async (text: string) => {
    vm.onCodeChange(text);
    await when(() => !vm.isLoading);
  };
  return { vm, sent, steps, change };
};

it.each([
  [['12a 3'], '123', []],
  [['123456, valid 10 min'], '123456', ['123456']],
  [['12', '12 34 56 78'], '345678', ['345678']],
  [['12', '98765432'], '987654', ['987654']],
  [['123456', '1234567'], '234567', ['123456']],
  [['123456', '12345', '123450'], '123450', ['123456', '123450']],
  [['١٢٣۴۵۹'], '123459', ['123459']],
])('the texts %j leave %s and send %j', async (texts, code, expected) => {
  const { vm, sent, change } = start();
  for (const text of texts) await change(text);
  expect(vm.code).toBe(code);
  expect(sent).toEqual(expected);
});

it('sends neither half a code nor a second one while the first is under way', () => {
  const { vm, sent } = start();
  vm.onCodeChange('1234');
  expect(vm.codeError).toBe('');
  vm.onContinuePress();
  expect(vm.codeError).toBe(mfaPinEntryScreen.errors.incompleteCode);
  for (const text of ['123456', '12345', '123450']) vm.onCodeChange(text);
  vm.onContinuePress();
  expect(sent).toEqual(['123456']);
});

it.each([
  [refusal(429, 'invalid_grant'), registerErrors.rateLimit],
  [refusal(403, 'invalid_grant'), mfaPinEntryScreen.errors.incorrectCode],
  [refusal(403, 'expired_token'), mfaPinEntryScreen.errors.expiredSession],
  [refusal(400, 'invalid_grant'), registerErrors.unknown],
  [new IdentityProviderUnreachableError('no answer', { cause: new TypeError() }), registerErrors.network],
])('%s is put into words until the next change', async (failure, text) => {
  const { vm, change } = start({ failure });
  await change('123456');
  expect([vm.otpError, vm.code]).toEqual([text, '123456']);
  await change('123456x');
  expect(vm.otpError).toBeUndefined();
});

it.each<[Course, string[]]>([
  [{}, []],
  [{ socialProvider: 'apple' }, ['User Logged In']],
  [{ isPending: true }, ['registration']],
  [{ isPending: true, socialProvider: 'apple' }, ['registration']],
])('after a log-in with %j follows %j', async (course, expected) => {
  const { steps, change } = start(course);
  await change('123456');
  expect(steps).toEqual(expected);
});

/*
 * Covers what a person is told when a sign-up or registration fails: the category of the
 * provider's code, the content made from the client area's text, and the app's own content that
 * stands in for it. The address check is tested here too. Both kinds of content share one site
 * configuration, against which relative links are resolved.
 */
import { expect, it } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { EmailValidator } from './EmailValidator';
import { mapSignUpError } from './mapSignUpError';
import { SUPPORT_EMAIL_HREF } from './registrationErrorConstants';
import { toLocalCouldNotRegisterContent } from './toLocalCouldNotRegisterContent';
import { toRegistrationErrorContent } from './toRegistrationErrorContent';

/**
 * The slash at the end must not be doubled when a path is appended, as the next constant shows.
 */
const config = { AUTH0_WEBSITE: 'https://my.broker.test/' };
const RESET = 'https://my.broker.test/reset-password';

// In the first case both places hold a code, and the one inside json wins.
it.each([
  [{ json: { error: 'password_strength_error' }, code: 'user_exists' }, true, 'weakPassword'],
  [{ json: null, code: 'too_many_attempts' }, true, 'rateLimit'],
  [{ code: 'user_exists' }, true, 'emailTaken'],
  [{ code: 'user_exists' }, false, 'network'],
  [{ code: 'constructor' }, true, 'unknown'],
  [null, true, 'unknown'],
])('a sign-up that fails with %j (network: %s) counts as %s', (error, isReachable, category) => {
  expect(mapSignUpError(error, isReachable)).toBe(category);
});

it("the client area's text becomes a heading, plain lines and steps with links", () => {
  // 'help' and 'help desk' begin at the same place, so the longer label must win there, and the
  // shorter one is found in the remaining text. Blank lines and the title must leave no trace.
  const translation = {
    title: 'Not this',
    mainText: ' Sorry \r\n  \nTry this:\nAsk the help desk or get help.',
    links: [
      { label: 'help', href: '/reset-password' },
      { label: 'help desk', href: 'mailto:desk@broker.test' },
    ],
  };
  expect(toRegistrationErrorContent(translation, config)).toEqual({
    heading: 'Sorry',
    rows: [
      { isBullet: false, segments: [{ text: 'Try this:' }] },
      {
        isBullet: true,
        segments: [
          { text: 'Ask the ' },
          { text: 'help desk', href: 'mailto:desk@broker.test' },
          { text: ' or get ' },
          { text: 'help', href: RESET },
          { text: '.' },
        ],
      },
    ],
  });
  expect(toRegistrationErrorContent({ title: 'One line' }, config)).toEqual({
    heading: 'One line',
    rows: [],
  });
  // An empty main text still counts as present, so the title does not step in and nothing is left
  // to show.
  expect(toRegistrationErrorContent({ title: 'Not this', mainText: '' }, config)).toBeUndefined();
});

// Without a placeholder the link goes to the end, so it is never lost.
it.each([
  ['{recoverAccountLink} first', ['link', ' first']],
  ['Last {recoverAccountLink}', ['Last ', 'link']],
  ['None ', ['None ', 'link']],
])("the app's own step %j has its link in place", (recoverAccountStep, expected) => {
  const texts = { ...localeMap.en.registerErrors.couldNotRegister, recoverAccountStep };
  const [, recover, support] = toLocalCouldNotRegisterContent(texts, config).rows;
  expect(recover!.segments.map(({ text, href }) => (href === RESET ? 'link' : text))).toEqual(expected);
  expect(support!.segments[1]).toEqual({ text: 'help and support', href: SUPPORT_EMAIL_HREF });
});

it.each([
  [" Ann.O'Neil+fx@Mail.Example.co.uk ", true],
  ['ann@bücher.example', true],
  ['ann@example', false],
  ['ann@example..com', false],
  ['ann@@example.com', false],
  ['a nn@example.com', false],
  [`${'a'.repeat(250)}@example.com`, false],
])('%j is an address: %s', (text, isValid) => {
  expect(EmailValidator.isValidEmail(text)).toBe(isValid);
});

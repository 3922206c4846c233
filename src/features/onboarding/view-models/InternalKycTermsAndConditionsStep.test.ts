/*
 * Checks the step for legal consents with the real form reader and translation resolver, and
 * doubles for the network, navigation and verification store. open serves a form, loads the step
 * and returns it with info, the one object that the step reads and the local state is written to.
 * The cases go from what is shown, through ticking and submitting, to showing the step again and
 * forms that cannot be read.
 */
import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { HttpError } from '#/network/http/HttpError';
import { getRiskDisclosureUrlKey } from '../logic/getRiskDisclosureUrlKey';
import { resolveTranslation, type TranslationSet } from '../logic/resolveTranslation';
import { type OnboardingVerificationInfo, UNKNOWN_VERIFICATION } from '../logic/verificationInfo';
import { InternalKycTermsAndConditionsStep } from './InternalKycTermsAndConditionsStep';

const content = (translation_key: string, type = 'document', translation_domain = 'legal') => ({
  type,
  translation_domain,
  translation_key,
});
/**
 * The key doubles as the placeholder, so that item('news') finds its text under 'legal.news'.
 */
const item = (key: string, extra: object = {}, type = 'checkbox') => ({
  key,
  type,
  // Whatever the client area thinks, nobody has agreed yet.
  value: true,
  extra: { translation_domain: 'legal', placeholder: key, ...extra },
});

/**
 * Looked up as domain and key joined by a dot. The script link ends in .pdf, which must not be
 * enough to make it a document.
 */
const TEXTS: TranslationSet = {
  'url.public.risk-disclosure.scb-cn': 'https://docs.test/risk-cn.pdf',
  'documents.terms': 'Our <a href="https://docs.test/terms">agreement</a>',
  'legal.risk': '<a href="{riskDiscUrl}">Risk disclosure</a>',
  'legal.script': '<a href="javascript:alert(1)//.pdf">Privacy</a>',
  'legal.statement': '<p>Leverage involves risk.</p><p>You may lose your money.</p>',
  'legal.agreeAll': 'I agree',
  'legal.agreeProtections': 'I give up some protections',
  'legal.protections_body': 'What this means',
  'legal.news': 'Send me news',
};

/**
 * The statement comes twice and is to be shown once. The header has no text in TEXTS, and that
 * must not make the form unreadable. news is not part of what is sent.
 */
const FORM = [
  item('agreeAll', {
    contents: [
      content('terms', 'document', 'documents'),
      content('risk'),
      content('script'),
      content('statement', 'information'),
      content('statement', 'information'),
      content('declaration.documents.header', 'information'),
    ],
  }),
  item('agreeProtections', { modal_body: 'legal.protections_body' }, 'checkbox_modal'),
  item('news'),
];

const open = async (form: unknown = FORM, texts = TEXTS) => {
  const putLegal = vi.fn(async () => {});
  const onDocumentPress = vi.fn();
  // Licence and country come untidy, and still have to lead to the text for scb-cn.
  const info: OnboardingVerificationInfo = {
    ...UNKNOWN_VERIFICATION,
    user: { licence: ' SCB', country: 'cn ' } as never,
    localState: {},
  };
  const step: InternalKycTermsAndConditionsStep = new InternalKycTermsAndConditionsStep(
    {
      context: { onDone: () => step.applyOutput() },
      onContactSupportPress: () => {},
      stores: {
        appNavigationStore: { onDocumentPress, onEmailPress: () => {} },
        localeStore: new LocaleStore(),
        networkStore: { scaHttpClient: { getLegal: async () => form, putLegal } },
        onboardingTranslationService: {
          ensureLoaded: async () => {},
          explain: (refusal) => (refusal as Error).message,
          get: (key, defaultText, values) => resolveTranslation(texts, key, defaultText, values),
        },
      },
      verificationStore: {
        updateLocalState: async (patch) => {
          // Writes into the object the step already holds, so isCompleted(info) sees the change.
          Object.assign(info.localState, patch);
        },
        verificationInfo: info,
      },
    },
    { Component: () => null },
  );
  await step.onBeforeStepShow();
  return { step, info, putLegal, onDocumentPress };
};

it('shows all that is agreed to, and opens only what is a page', async () => {
  const { step, onDocumentPress } = await open();
  expect(step.hasLoadFailed).toBe(false);
  // Privacy keeps its words and loses its link, and the risk link has its placeholder filled from
  // the scb-cn text.
  expect(step.documents).toEqual([
    { text: 'Our agreement', links: [{ label: 'agreement', href: 'https://docs.test/terms' }] },
    { text: 'Risk disclosure', links: [{ label: 'Risk disclosure', href: 'https://docs.test/risk-cn.pdf' }] },
    { text: 'Privacy', links: [] },
  ]);
  expect(step.statements.map(({ text }) => text)).toEqual([
    'Leverage involves risk.\n\nYou may lose your money.',
  ]);
  step.onLinkPress(step.documents[0]!.links[0]!);
  expect(onDocumentPress).toHaveBeenCalledWith('agreement', 'https://docs.test/terms');
});

it.each([
  ['SCB', 'CY', 'scb'],
  ['cysec', 'CN', 'cysec'],
  ['fca', 'GB', undefined],
])('the risk disclosure of a client of %s from %s', (licence, country, name) => {
  expect(getRiskDisclosureUrlKey({ licence, country })).toBe(
    name ? `url.public.risk-disclosure.${name}` : '',
  );
});

it('sends what the user has ticked, once it is all of it', async () => {
  const { step, info, putLegal } = await open();
  for (const { id } of step.consents) {
    // Pressed while this consent and the later ones are missing, so each pass points at the next
    // box and nothing is sent.
    await step.onSubmitPress();
    expect([step.firstMissingId, putLegal.mock.calls.length]).toEqual([id, 0]);
    step.onCheckboxToggle(id);
    // The second toggle takes back the first, and the third one below leaves the box ticked.
    step.onCheckboxToggle(id);
    expect(step.firstMissingId).toBe(id);
    step.onCheckboxToggle(id);
  }
  // All boxes are ticked from here on, so a press reaches putLegal, which is made to fail three
  // times in three ways.
  putLegal.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await step.onSubmitPress();
  expect([step.errorMessage, step.firstMissingId]).toEqual([
    'No network connection. Check your connection and try again.',
    undefined,
  ]);
  putLegal.mockRejectedValueOnce(new HttpError('Down', { status: 503, endpoint: '' }));
  await step.onSubmitPress();
  expect([step.errorMessage, step.isCompleted(info)]).toEqual([
    'Something went wrong on our end. Try again.',
    false,
  ]);
  const refusal = { message: 'We have new documents for you.' };
  putLegal.mockRejectedValueOnce(new HttpError('No', { status: 422, endpoint: '' }, refusal));
  await step.onSubmitPress();
  expect([step.refusalReason, step.isCompleted(info)]).toEqual([refusal.message, false]);
  // The second press finds the first still under way and returns, which makes four calls in all:
  // three that failed and this one.
  await Promise.all([step.onSubmitPress(), step.onSubmitPress()]);
  const sent = { agreeAll: true, agreeProtections: true };
  expect(putLegal.mock.calls).toEqual(Array(4).fill([sent]));
  // Also while the client area cannot be asked.
  expect([step.errorMessage, step.isCompleted(info)]).toEqual([undefined, true]);
});

it('only somebody who has agreed already finds the boxes ticked, and nobody sees an old form', async () => {
  const { step, info } = await open();
  for (const isLegalCompleted of [false, true]) {
    // Sets the boxes to the opposite of what is expected after loading, so that ticks left over
    // from before would show.
    for (const { id } of step.consents) step.onCheckboxToggle(id, !isLegalCompleted);
    info.isLegalCompleted = isLegalCompleted;
    const showing = step.onBeforeStepShow();
    // Checked before the await: the old form has to be gone as soon as the step is shown again.
    expect(step.input).toBeNull();
    await showing;
    expect(step.firstMissingId === undefined).toBe(isLegalCompleted);
  }
});

// One unreadable text spoils the whole form, even next to texts that can be read.
it.each([
  ['no form', []],
  ['no documents', [item('agreeAll', { contents: [content('statement', 'information')] })]],
  ['a document without a text', [item('agreeAll', { contents: [content('risk'), content('unknown')] })]],
  ['a document without a name', [item('agreeAll', { contents: [content('risk'), content('')] })]],
  ['a consent without a text', [...FORM, item('unknown')]],
  ['a sheet without a text', [...FORM, item('agreeAll', { modal_body: 'unknown' }, 'checkbox_modal')]],
])('with %s there is nothing to agree to', async (_, form) => {
  const { step } = await open(form);
  // The step is still handed out, so that the failure can be told.
  expect([step.input, step.hasLoadFailed]).toEqual([step, true]);
});

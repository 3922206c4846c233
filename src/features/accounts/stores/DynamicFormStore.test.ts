/*
 * Runs the form store against schema loads that the test answers by hand, in whatever order it
 * likes. That shows how answers outlast a change of form, how a late reply is ignored, and what a
 * reset takes back. The questions pass through the real conversion from the client area's fields,
 * so that step is covered too.
 */
import { expect, it } from 'vitest';
import {
  type FormValues,
  type ScaAccountRequirementField,
  scaAccountRequirementFieldsToFormSchema,
} from '../logic/accountForm';
import { DynamicFormStore } from './DynamicFormStore';

const TEXTS: Readonly<Record<string, string>> = {
  'form.type.pro': 'Professional',
  'form.name': 'Name of your {type} account',
};

const TYPE = { key: 'type', value: 'pro', data: { pro: 'type.pro', std: 'Standard' } };
const NAME = {
  key: 'name',
  type: 'text',
  value: '',
  extra: { translation_domain: 'form', placeholder: 'name' },
  attr: { required: true },
};

/** Each load waits until it is answered. */
const create = (initialValues: FormValues = {}) => {
  // In the order of the loads, so `answers[1]` replies to the second load even while the first is
  // still open.
  const answers: ((fields: ScaAccountRequirementField[]) => void)[] = [];
  const store = new DynamicFormStore(
    { onboardingTranslationService: { get: (key) => ({ title: TEXTS[key] ?? key }) } },
    {
      initialValues,
      fetchSchema: () =>
        new Promise((resolve) => {
          answers.push((fields) => resolve(scaAccountRequirementFieldsToFormSchema(fields)));
        }),
    },
  );
  return { store, answers };
};

it('only the form that was asked for last shows, with what has been entered before', async () => {
  // 'gone' is not among the choices, so the question's own value 'pro' stands in `values`.
  const { store, answers } = create({ type: 'gone' });
  store.loadSchema();
  const loading = store.loadSchema();
  answers[1]!([TYPE, NAME]);
  await loading;
  // The overtaken load replies last, with an empty form. Were it taken, `values` would be empty
  // below.
  answers[0]!([]);
  await Promise.resolve();
  expect(store.values).toEqual({ type: 'pro', name: '' });
  expect(store.visibleBlocks.map(({ title }) => title)).toEqual([
    'type',
    'Name of your Professional account',
  ]);

  expect([store.validate(), Object.keys(store.errors)]).toEqual([false, ['name']]);
  store.setValue('name', 'Ann');
  // Each `setValue` drops the error of its own question only; the one on 'name' went with 'Ann'.
  store.setValue('type', 'std');
  expect([store.errors, store.validate()]).toEqual([{}, true]);

  const loadingAgain = store.loadSchema();
  // What is there may be another form.
  expect(store.validate()).toBe(false);
  // 'std' is no longer offered, so the type goes back to 'pro', while 'Ann' still fits its
  // question and stays.
  answers[2]!([{ ...TYPE, data: { pro: 'Pro' } }, NAME]);
  await loadingAgain;
  expect(store.values).toEqual({ type: 'pro', name: 'Ann' });
});

it('begins anew', async () => {
  const { store, answers } = create({ type: 'std' });
  const load = async () => {
    const loading = store.loadSchema();
    answers.at(-1)!([TYPE, NAME]);
    await loading;
  };
  await load();
  store.validate();
  store.setValue('type', 'pro');
  // Takes the answers back to the initial ones, so the next load shows 'std' and not the 'pro'
  // chosen since.
  store.reset();
  expect([store.questions, store.errors]).toEqual([[], {}]);
  await load();
  expect(store.values).toEqual({ type: 'std', name: '' });
});

import { openSessionStore } from '#/platform/storage/openSessionStore';
import { copyAnswers, type RegisterFormValues } from '../logic/RegisterFormValues';

/** Password, phone number and date of birth are never stored, not even for a moment. */
const KEPT: (keyof RegisterFormValues)[] = [
  'country',
  'legalEntity',
  'username',
  'firstName',
  'lastName',
  'secondSurname',
  'chineseName',
];
const KEY = 'answers';

const openStore = () => openSessionStore('registration');

/** A change of direction starts the app anew, and the user goes on from there. */
export const keepAnswers = (form: RegisterFormValues): void =>
  openStore().set(KEY, JSON.stringify(copyAnswers(form, KEPT)));

/** Only the next start gets them. */
export const takeAnswers = (): Partial<RegisterFormValues> => {
  const store = openStore();
  const answers = store.get(KEY);
  store.delete(KEY);
  return answers ? JSON.parse(answers) : {};
};

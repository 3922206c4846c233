/** Who opens an account in the journeys. */
export const MIA = {
  email: 'mia@mail.test',
  password: 'Secret-12',
  firstName: 'Mia',
  lastName: 'Jansen',
  phoneNumber: '7400123456',
};

/** What she does and owns, one answer for each question. */
export const WORK_ANSWERS = [
  /^Employed/,
  /^Technology/,
  /^Employee/,
  /^\$15,000 to/,
  /^\$10,000 to/,
  /^Salary/,
  /^Medium/,
];

/** To both she says "No". Whoever has never traded is asked less about it. */
export const EXPERIENCE_QUESTIONS = [/^Have you traded/, /^Have you learned/];

/** The right ones. */
export const QUIZ_ANSWERS = [
  /^\$500,/,
  /set aside/,
  /^It closes my position/,
  /^I lose \$0\.30/,
  /^A contract/,
  /^My positions/,
  /^At about 92/,
  /^When the price falls/,
  /^A swap/,
  /within minutes/,
];

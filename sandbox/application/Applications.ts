import { AccountStatusSCA, type ScaVerification } from '../../src/network/client-area/clientAreaReplies.ts';
import type { Faults } from '../Faults.ts';
import type { People } from '../people/People.ts';
import type { Person, SandboxUser } from '../people/Person.ts';
import { type Answers, isOpen, PARTS, type Part } from './Application.ts';
import { type AccountWish, toAccount } from './accountForm.ts';
import { REQUIRED_SCORE, scoreQuiz } from './quiz.ts';

export type Registered = Person & { user: SandboxUser };

/** Where a register knows the people, so that nobody has to show a document. */
const CHECKED_ELECTRONICALLY = ['AU', 'GB'];
const ELECTRONIC_CHECK_MS = 4000;

const QUIZ_BLOCK_MS = 7 * 86_400_000;
const IDENTITY_PAGE = '/verification/identity';

/** What the client area's own pages ask for in one go. */
const QUESTIONS = PARTS.filter((part) => part !== 'id' && part !== 'tradingAccountPreferences');

/** The applications for live accounts, from the first answer to the broker's approval. */
export class Applications {
  private readonly faults: Faults;
  private readonly people: People;
  private readonly now: () => number;
  private readonly approvalMs: number;

  /** Without a time for it, nobody is approved but by hand. */
  constructor({
    faults,
    people,
    now,
    approvalMs = Number.POSITIVE_INFINITY,
  }: {
    faults: Faults;
    people: People;
    now: () => number;
    approvalMs?: number;
  }) {
    this.faults = faults;
    this.people = people;
    this.now = now;
    this.approvalMs = approvalMs;
  }

  /** Does what was due since somebody was last here. */
  catchUp(person: Person): void {
    const { application, user } = person;
    const isNext = isOpen(application, 'id') && QUESTIONS.every((part) => !isOpen(application, part));
    if (isNext && CHECKED_ELECTRONICALLY.includes(user?.country ?? '')) {
      application.identifiedAt ??= this.now() + ELECTRONIC_CHECK_MS;
      if (application.identifiedAt <= this.now()) application.parts.id = 'verified';
    }
    if ((application.approvedAt ?? Number.POSITIVE_INFINITY) <= this.now()) this.approve(person);
  }

  describe({ application, user }: Person): ScaVerification {
    const isUnknown = isOpen(application, 'id');
    const isUnconfirmed = (part: Part) =>
      this.faults.inForce.confirmsLater && application.answers[part] !== undefined;
    const unconfirmed = PARTS.filter(isUnconfirmed).map((part) => [part, 'pending'] as const);
    return {
      ...application.parts,
      ...Object.fromEntries(unconfirmed),
      electronicallyVerified: !isUnknown,
      idvRedirectUrl: '',
      webIdUrl: isUnknown ? IDENTITY_PAGE : '',
      requireDocument: isUnknown,
      hasInteractiveVerification: false,
      has_electronic_verification: isUnknown && CHECKED_ELECTRONICALLY.includes(user?.country ?? ''),
    };
  }

  accept({ application, user }: Registered, part: Part, answers: Answers): void {
    application.answers[part] = answers;
    application.parts[part] = 'verified';
    if (part === 'personal' && user.status === 'lead_1') user.status = AccountStatusSCA.LEAD2;
    if (part === 'legal' && user.status === 'lead_2') user.status = AccountStatusSCA.LEAD4;
  }

  /** Professional clients are asked neither for their experience nor for their knowledge. */
  acceptProfessional({ application, user }: Registered, answers: Answers): void {
    application.answers.professional = answers;
    application.parts.tradingExperience = 'skipped';
    application.parts.quiz = 'skipped';
    user.isZelvarinPro = true;
    user.isProApplicationMenuVisible = false;
  }

  /** Nothing for somebody who may answer. */
  getQuizBlock({ application }: Person) {
    const { failedQuizzes, quizBlockedUntil } = application;
    if (quizBlockedUntil === undefined) return undefined;
    if (quizBlockedUntil > this.now()) {
      const score = scoreQuiz(application.answers.quiz ?? {});
      return {
        blockedUntil: new Date(quizBlockedUntil).toISOString(),
        result: 'block',
        score,
        requiredScore: REQUIRED_SCORE,
        failedCount: failedQuizzes,
      };
    }
    Object.assign(application, { failedQuizzes: 0, quizBlockedUntil: undefined });
    delete application.answers.quiz;
    return undefined;
  }

  /** The first failure may be made good at once, the second after a week. */
  takeQuiz(person: Registered, answers: Answers) {
    const { application } = person;
    if (scoreQuiz(answers) >= REQUIRED_SCORE) {
      this.accept(person, 'quiz', answers);
      return { result: 'pass', failedCount: application.failedQuizzes, blockedUntil: null };
    }
    application.answers.quiz = answers;
    application.failedQuizzes += 1;
    if (application.failedQuizzes > 1) application.quizBlockedUntil = this.now() + QUIZ_BLOCK_MS;
    const { blockedUntil = null } = this.getQuizBlock(person) ?? {};
    return {
      result: blockedUntil ? 'block' : 'fail-retry',
      failedCount: application.failedQuizzes,
      blockedUntil,
    };
  }

  /** What is still missing before somebody may choose the first live account. */
  findMissingPart({ application }: Person): Part | undefined {
    return QUESTIONS.find((part) => isOpen(application, part));
  }

  /** The applicant has a temporary account from now on, and the broker reads the application. */
  handIn(person: Registered, wish: AccountWish, answers: Answers): void {
    // The same wish may come once more after a lost reply.
    if (person.user.status === AccountStatusSCA.CLIENT) return;
    this.accept(person, 'tradingAccountPreferences', answers);
    const temporary = person.accounts.find(({ isTemporary }) => isTemporary);
    if (temporary) Object.assign(temporary, toAccount(wish));
    else this.people.openAccount(person, 'temporary', toAccount(wish));
    this.waitForApproval(person);
  }

  /**
   * Somebody has been on a page of the client area. It asks for all that is open, and when there is nothing but
   * the identity, for documents, which the broker reads.
   */
  continueOnPage(person: Registered): void {
    const { application, user } = person;
    if (user.status === AccountStatusSCA.CLIENT) return;
    const open = QUESTIONS.filter((part) => isOpen(application, part));
    for (const part of open) this.accept(person, part, {});
    if (open.length === 0 || !isOpen(application, 'id')) this.waitForApproval(person);
  }

  approve(person: Person): void {
    const { application, user, accounts } = person;
    if (!user) return;
    for (const part of PARTS) if (isOpen(application, part)) application.parts[part] = 'verified';
    application.approvedAt = undefined;
    user.status = AccountStatusSCA.CLIENT;
    for (const entity of user.legal_entities) entity.status = 'active';
    for (const account of accounts) if (account.isTemporary) this.people.promoteAccount(account);
  }

  private waitForApproval({ application, user }: Registered): void {
    user.status = AccountStatusSCA.LEAD5;
    application.approvedAt ??= this.now() + this.approvalMs;
  }
}

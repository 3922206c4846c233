/** What has to be verified before somebody trades with real money, in the order in which it is asked for. */
export const PARTS = [
  'personal',
  'employmentAndIncome',
  'tradingExperience',
  'quiz',
  'legal',
  'id',
  'tradingAccountPreferences',
] as const;

export type Part = (typeof PARTS)[number];

type PartState = 'pending' | 'verified' | 'skipped';

export type Answers = Readonly<Record<string, unknown>>;

/** How far somebody's application for a live account has come. */
export type Application = {
  parts: Record<Part, PartState>;
  /** What was sent for each part. */
  answers: { [Name in Part | 'professional']?: Answers };
  failedQuizzes: number;
  quizBlockedUntil?: number;
  /** When the register that knows the person will have answered. */
  identifiedAt?: number;
  /** When the broker will have read it all. */
  approvedAt?: number;
};

/** Everything is verified but these parts. */
export const createApplication = (pending: readonly Part[] = []): Application => ({
  parts: Object.fromEntries(
    PARTS.map((part) => [part, pending.includes(part) ? 'pending' : 'verified']),
  ) as Application['parts'],
  answers: {},
  failedQuizzes: 0,
});

export const isOpen = ({ parts }: Application, part: Part): boolean => parts[part] === 'pending';

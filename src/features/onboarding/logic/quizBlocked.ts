import { HttpError } from '#/network/http/HttpError';

/** What stands between the user and the next attempt at the knowledge quiz. */
export type QuizBlocked = {
  failedCount: number;
  /** In milliseconds. Null when nothing has to be waited for, or when nobody has said how long. */
  blockedUntil: number | null;
};

type Judgement = { result?: unknown; failedCount?: unknown; blockedUntil?: unknown };

/** As in "fail-retry" and "block". A pass has many names, or none, and may have come "after-retry". */
const FAILED = /^(?!pass).*(fail|block|reject|retry)|^not/i;
const BLOCKED_ERROR = 'page_quiz.user_blocked';

const toQuizBlocked = ({ failedCount, blockedUntil }: Judgement): QuizBlocked => {
  const time = Date.parse(String(blockedUntil));
  return { failedCount: Number(failedCount) || 1, blockedUntil: Number.isNaN(time) ? null : time };
};

/** Null when the answers have not failed. */
export const readQuizResult = (reply: unknown): QuizBlocked | null => {
  const judgement = (reply ?? {}) as Judgement;
  const hasFailed = FAILED.test(String(judgement.result)) || Boolean(judgement.blockedUntil);
  return hasFailed ? toQuizBlocked(judgement) : null;
};

/** Who has failed too often is refused the questions, too. Null for any other failure. */
export const readQuizBlockedError = (error: unknown): QuizBlocked | null => {
  if (!(error instanceof HttpError)) return null;
  const { id, data } = (error.body ?? {}) as { id?: unknown; data?: Judgement };
  return id === BLOCKED_ERROR ? toQuizBlocked(data ?? {}) : null;
};

/** A first failure can be made good at once, later ones after the date that the client area has named. */
export const canRetryQuiz = ({ failedCount, blockedUntil }: QuizBlocked, now: number): boolean =>
  blockedUntil === null ? failedCount <= 1 : blockedUntil <= now;

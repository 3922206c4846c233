/*
 * Serves the questions of an application part by part and takes the answers. Each read fills the
 * questions in with the answers kept on the person's application. Each write judges the body first
 * and hands it to applications only if nothing is wrong, so a refused form changes nothing. The
 * quiz differs from the other parts: a block can close it, for reading as well as for answering.
 */
import type { FastifyReply, FastifyRequest } from 'fastify';
import type { Answers } from '../application/Application.ts';
import { getDetailsForm } from '../application/detailsForm.ts';
import { employmentQuestions, judgeEmployment } from '../application/employment.ts';
import { experienceQuestions } from '../application/experience.ts';
import { needsIdentifier } from '../application/identifiers.ts';
import { judgeDetails } from '../application/judgeDetails.ts';
import { getLegalQuestions } from '../application/legal.ts';
import { isProfessional, professionalQuestions } from '../application/professional.ts';
import { fillIn, findMissing, type Question } from '../application/Question.ts';
import { quizQuestions } from '../application/quiz.ts';
import { forUsers } from './forUsers.ts';
import type { Routes } from './Routes.ts';

const VERIFICATION = '/client-area/api/verification';

/**
 * A request without a body counts as one without answers, so the checks can name the missing
 * fields instead of failing on null. The cast verifies nothing, which is why the writing routes
 * judge the result before they keep it.
 */
const readAnswers = ({ body }: FastifyRequest): Answers => (body ?? {}) as Answers;

/** By field, the keys of the texts that say what is wrong with it. */
const refuse = (reply: FastifyReply, problems: Record<string, string>) => {
  // Each field's single text is wrapped in a list of its own: { city: 'validation.required' }
  // becomes { city: { errors: ['validation.required'] } }.
  const children = Object.entries(problems).map(([key, problem]) => [key, { errors: [problem] }]);
  const errors = { children: Object.fromEntries(children) };
  return reply.code(422).send({ code: 422, message: 'Validation failed', errors });
};

/**
 * Gives undefined, not an empty object, when nothing is missing. The callers only test whether
 * there is a result, and an empty object would count as a problem.
 */
const findProblems = (questions: readonly Question[], answers: Answers) => {
  const missing = findMissing(questions, answers);
  return missing.length > 0
    ? Object.fromEntries(missing.map((key) => [key, 'validation.required']))
    : undefined;
};

/** The questions of an application for a live account, and what becomes of the answers. */
export const application: Routes = (server, sandbox) => {
  const { applications } = sandbox;
  const forUser = forUsers(sandbox);

  // An answer given earlier wins over the value that the form suggests. Only null and undefined
  // fall back to the suggestion, so a stored empty text or false stays.
  server.get(
    `${VERIFICATION}/additional-details`,
    forUser(({ application: { answers }, user }, { headers }) =>
      getDetailsForm(user.country, headers['accept-language']).map((field) => ({
        ...field,
        value: answers.personal?.[field.key] ?? field.value,
      })),
    ),
  );
  server.get(
    `${VERIFICATION}/additional-details/national-id-requirement`,
    forUser((_, { query }) => ({
      required: needsIdentifier((query as { nationality?: string }).nationality ?? ''),
    })),
  );
  server.put(
    `${VERIFICATION}/additional-details`,
    forUser((person, request, reply) => {
      const details = readAnswers(request);
      const problems = judgeDetails(details, person.user);
      if (problems) return refuse(reply, problems);
      // The city goes onto the user as well as into the details for accept. Both steps follow the
      // judgement, so a refused form touches neither.
      person.user.city = String(details.city);
      applications.accept(person, 'personal', details);
      return reply.code(204).send();
    }),
  );

  // Two parts share one pair of routes. The name of a part is at once the end of its address, the
  // key of its stored answers and the argument of accept, so renaming it changes all three.
  // Employment has a judge of its own, while trading experience only has to be complete.
  for (const [part, questions, judge] of [
    ['employmentAndIncome', employmentQuestions, judgeEmployment],
    [
      'tradingExperience',
      experienceQuestions,
      (answers: Answers) => findProblems(experienceQuestions, answers),
    ],
  ] as const) {
    server.get(
      `${VERIFICATION}/${part}`,
      forUser(({ application: { answers } }) => fillIn(questions, answers[part])),
    );
    server.put(
      `${VERIFICATION}/${part}`,
      forUser((person, request, reply) => {
        const answers = readAnswers(request);
        const problems = judge(answers);
        if (problems) return refuse(reply, problems);
        applications.accept(person, part, answers);
        return reply.code(204).send();
      }),
    );
  }

  server.get(
    `${VERIFICATION}/pro/requirements`,
    forUser(({ application: { answers } }) => fillIn(professionalQuestions, answers.professional)),
  );
  server.post(
    `${VERIFICATION}/pro`,
    forUser((person, request, reply) => {
      const answers = readAnswers(request);
      const problems = findProblems(professionalQuestions, answers);
      if (problems) return refuse(reply, problems);
      // Complete answers can still fall short of the criteria. This refusal concerns no single
      // field, so unlike the one above it carries a message but no errors by field, although the
      // status is 422 both times.
      if (!isProfessional(answers)) {
        return reply.code(422).send({ code: 422, message: 'Two of the criteria must be met' });
      }
      applications.acceptProfessional(person, answers);
      return reply.code(204).send();
    }),
  );

  // Which questions there are depends on isZelvarinPro. The route that takes the answers picks its
  // list by the same flag, so a person is judged by the questions that were shown, as long as the
  // flag has not changed in between.
  server.get(
    `${VERIFICATION}/legal`,
    forUser(({ application: { answers }, user }) =>
      fillIn(getLegalQuestions(user.isZelvarinPro), answers.legal),
    ),
  );
  server.put(
    `${VERIFICATION}/legal`,
    forUser((person, request, reply) => {
      const answers = readAnswers(request);
      const problems = findProblems(getLegalQuestions(person.user.isZelvarinPro), answers);
      if (problems) return refuse(reply, problems);
      applications.accept(person, 'legal', answers);
      return reply.code(204).send();
    }),
  );

  // The block is sent along as data just as getQuizBlock gives it, for both quiz routes.
  const refuseQuiz = (reply: FastifyReply, data: object) =>
    reply.code(403).send({ code: 403, id: 'page_quiz.user_blocked', message: 'Too many attempts', data });
  server.get(
    '/client-area/api/quiz/questions',
    forUser((person, _, reply) => {
      const block = applications.getQuizBlock(person);
      return block
        ? refuseQuiz(reply, block)
        : reply.send(fillIn(quizQuestions, person.application.answers.quiz));
    }),
  );
  server.post(
    '/client-area/api/quiz/answers',
    forUser((person, request, reply) => {
      const answers = readAnswers(request);
      const block = applications.getQuizBlock(person);
      // The block is looked at before the answers, so a blocked person gets 403 even for an
      // incomplete quiz. Incomplete answers are refused next and do not reach takeQuiz.
      if (block) return refuseQuiz(reply, block);
      const problems = findProblems(quizQuestions, answers);
      return problems ? refuse(reply, problems) : reply.send(applications.takeQuiz(person, answers));
    }),
  );
};

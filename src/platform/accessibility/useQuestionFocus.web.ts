import { useEffect, useRef } from 'react';

/** For the answers to a question that takes the place of another: the focus goes to the chosen one or the first. */
export const useQuestionFocus = (_question: string): object => {
  const ref = useRef<HTMLElement>(null);
  useEffect(() => {
    const answers = ref.current!;
    const answer = answers.querySelector('[aria-checked=true]') ?? answers.querySelector('[role=radio]');
    (answer as HTMLElement | null)?.focus({ preventScroll: true });
  }, []);
  return { ref };
};

import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';

/**
 * For the answers to a question that takes the place of another. Screen readers on phones find another place by
 * themselves, and are told of the question.
 */
export const useQuestionFocus = (question: string): object => {
  useEffect(() => AccessibilityInfo.announceForAccessibility(question), [question]);
  return {};
};

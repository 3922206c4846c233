import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { onReturn } from '#/network/connector/onReturn';

/** Calls `look` when people come to the screen, and while it is in front, when the app or its line comes back. */
export const useOnView = (look: (() => void) | undefined): void => {
  useFocusEffect(
    useCallback(() => {
      if (!look) return undefined;
      look();
      return onReturn(look);
    }, [look]),
  );
};

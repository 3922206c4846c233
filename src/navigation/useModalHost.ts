import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { globalModalRegistry } from '#/modal-host/stores/globalModalRegistry';
import { useRootNavigation } from './useRootNavigation';

/** Lets `openModal` open its modals in the stack that calls this. Of two such stacks, in the one in front. */
export const useModalHost = (): void => {
  const navigation = useRootNavigation();
  useFocusEffect(useCallback(() => globalModalRegistry.setNavigation(navigation), [navigation]));
};

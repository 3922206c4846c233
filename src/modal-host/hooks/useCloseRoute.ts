import { StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';

/** Takes the caller's own route out of its stack, and no other, whatever lies over it by then. */
export const useCloseRoute = (): (() => void) => {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return useCallback(() => {
    if (!isOpen.current) return;
    navigation.dispatch({ ...StackActions.pop(), source: key, target: navigation.getState()?.key });
  }, [navigation, key]);
};

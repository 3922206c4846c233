import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef } from 'react';
import { useStores } from '#/root/useStores';

/** What the user has had in sight counts as read once they leave the screen. */
export const useMarkingAsRead = (): void => {
  const { setAllNotificationsToRead } = useStores().notificationActions;
  const isReturn = useRef(false);
  useFocusEffect(
    useCallback(() => {
      // The list has lain below another screen, and what came meanwhile was told there.
      if (isReturn.current) setAllNotificationsToRead();
      isReturn.current = true;
      return setAllNotificationsToRead;
    }, [setAllNotificationsToRead]),
  );
};

import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { appState } from '#/platform/lifecycle/appState';
import { useStores } from '#/root/useStores';

type ScreenView = {
  screenId: string;
  tabName?: string;
  location?: string;
  positionId?: string;
  opts?: {
    /** Whether the return of the app from the background counts as a view as well. */
    triggerFromBackground?: boolean;
    is_ai_powered?: boolean;
  };
  /** Called with each view that is reported. */
  additionalEvent?: () => void;
};

/** Reports that people see the screen: when it is first shown and each time they come back to it. */
export const useScreenViewTracking = (view: ScreenView): void => {
  const { analyticsStore } = useStores();
  const { screenId, tabName, location, positionId } = view;
  // Absent for what is drawn above the navigator, such as a sheet, which is in front as long as it exists.
  const navigation = useContext(NavigationContext);

  const report = useEffectEvent(() => {
    analyticsStore.track('Screen View', {
      screen_id: screenId,
      tab_name: tabName,
      location,
      position_id: positionId,
      is_ai_powered: view.opts?.is_ai_powered ?? false,
    });
    view.additionalEvent?.();
  });
  const reportReturn = useEffectEvent(() => {
    if (view.opts?.triggerFromBackground) report();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: another screen, tab or position is another view
  useEffect(() => {
    let isFocused = false;
    let isBackgrounded = false;
    const onFocus = () => {
      if (!isFocused) report();
      isFocused = true;
    };
    const onBlur = () => {
      isFocused = false;
    };
    const onAppState = (status: string) => {
      if (status === 'active' && isBackgrounded && isFocused) reportReturn();
      if (status !== 'inactive') isBackgrounded = status === 'background';
    };
    if (navigation?.isFocused() ?? true) onFocus();
    const disposers = [
      navigation?.addListener('focus', onFocus),
      navigation?.addListener('blur', onBlur),
      appState.subscribe(onAppState),
    ];
    return () => {
      for (const dispose of disposers) dispose?.();
    };
  }, [navigation, screenId, tabName, location, positionId]);
};

import {
  type ReactNode,
  useCallback,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { loadLater } from '#/platform/loading/loadLater';
import { useOverlay } from '#/ui-kit/useOverlay';

// The animations behind it are large, so they come with the first sheet.
const BottomSheetModalView = loadLater(
  async () => (await import('./BottomSheetModalView')).BottomSheetModalView,
);

type BottomSheetModalProps = {
  children?: ReactNode;
  /** The label of a button that closes the sheet. */
  buttonText?: string;
  /** Called once the sheet has slid out, or when it is taken away on its way out. */
  onModalClosed?: () => void;
  onModalShown?: () => void;
  /** Receives what closes the sheet, also one that the user cannot dismiss. */
  onSetRefClose?: (close: () => void) => void;
  slideInDuration?: number;
  slideOutDuration?: number;
  isDismissible?: boolean;
  contentStyle?: StyleProp<ViewStyle>;
  /** Its name for screen readers. */
  label?: string;
  testID?: string;
};

const DURATION_MS = 300;
const LEAVING = { isShowing: false };
const ignore = () => {};

/** A sheet that is open from when it is drawn until it is closed, over the whole app. */
export const BottomSheetModal = ({
  onModalClosed,
  onModalShown,
  onSetRefClose,
  slideInDuration = DURATION_MS,
  slideOutDuration = DURATION_MS,
  isDismissible = true,
  testID = '',
  ...content
}: BottomSheetModalProps) => {
  const [isShowing, setIsShowing] = useState(true);
  const latest = useRef({ onModalClosed, slideOutDuration });
  latest.current = { onModalClosed, slideOutDuration };
  const hasClosed = useRef(false);
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);

  const finish = useCallback(() => {
    if (closing.current === undefined) return;
    clearTimeout(closing.current);
    closing.current = undefined;
    latest.current.onModalClosed?.();
  }, []);
  const close = useCallback(() => {
    if (hasClosed.current) return;
    hasClosed.current = true;
    setIsShowing(false);
    closing.current = setTimeout(finish, latest.current.slideOutDuration);
  }, [finish]);

  const onDismiss = isDismissible ? close : ignore;
  const view = { ...content, isShowing, onDismiss, slideInDuration, slideOutDuration, testID };
  const draw = useOverlay(BottomSheetModalView, view, LEAVING, onDismiss);
  useLayoutEffect(draw, [draw]);

  const start = useEffectEvent(() => {
    onSetRefClose?.(close);
    return setTimeout(() => onModalShown?.(), slideInDuration);
  });
  useEffect(() => {
    const showing = start();
    return () => {
      clearTimeout(showing);
      finish();
    };
  }, [finish]);
  return null;
};

import { cloneElement, type ReactElement, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';

type DisabledTapHandlerViewProps = {
  /** One control. */
  children: ReactElement<{ onPress?: ((event: never) => void) | null }>;
  disabled: boolean;
  /** The content is disabled while it works, as for an order on its way. */
  busy?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Deliberate presses come more slowly, also where each of them trades. */
const REST_MS = 400;

/**
 * Whether the content has just been busy. Whoever taps it impatiently must not press it again the moment that it is
 * free, so each further tap prolongs this.
 */
const useRest = (isBusy: boolean) => {
  const [isResting, setIsResting] = useState(false);
  const [taps, setTaps] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a tap starts the time anew.
  useEffect(() => {
    if (isBusy) setIsResting(true);
    if (isBusy || !isResting) return;
    const timer = setTimeout(() => setIsResting(false), REST_MS);
    return () => clearTimeout(timer);
  }, [isBusy, isResting, taps]);
  return { isResting: isResting && !isBusy, onTap: () => setTaps((count) => count + 1) };
};

/** Notices taps on content that is disabled and ignores them itself. */
export const DisabledTapHandlerView = ({
  disabled,
  busy = false,
  onPress,
  style,
  children,
}: DisabledTapHandlerViewProps) => {
  const { isResting, onTap } = useRest(busy);
  const ignoreTap = () => {
    onTap();
    if (disabled) onPress();
  };
  return (
    <View style={style}>
      {/* The layer stops fingers and mice. Keys and screen readers press the control itself. */}
      {isResting ? cloneElement(children, { onPress: onTap }) : children}
      {(disabled || isResting) && <Pressable aria-hidden tabIndex={-1} onPress={ignoreTap} style={layer} />}
    </View>
  );
};

const layer = { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0 } as const;

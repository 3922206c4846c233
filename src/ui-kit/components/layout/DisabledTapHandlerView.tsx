import type { PropsWithChildren } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';

type DisabledTapHandlerViewProps = PropsWithChildren<{
  disabled: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}>;

/** Notices taps on content that is disabled and ignores them itself. */
export const DisabledTapHandlerView = ({
  disabled,
  onPress,
  style,
  children,
}: DisabledTapHandlerViewProps) => (
  <View style={style}>
    {children}
    {disabled && <Pressable aria-hidden tabIndex={-1} onPress={onPress} style={layer} />}
  </View>
);

const layer = { position: 'absolute', top: 0, bottom: 0, start: 0, end: 0 } as const;

/*
 * Shows a header above a body that slides open and shut. The body is laid out at its natural
 * height inside a clipping area, its layout event feeds the measured height to the animation hook,
 * and the area's height follows from that. Open or shut is decided by the owner alone.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { testProps } from '#/platform/controls/testProps';
import { useAccordionAnimation } from './useAccordionAnimation';

type BaseAccordionProps = {
  testID?: string;
  /** The owner changes it, mostly from a control in the header. */
  isOpen?: boolean;
  /** In milliseconds. */
  duration?: number;
  header?: ReactNode;
  body?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  headerContainerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

export const BaseAccordion = ({
  testID = '',
  isOpen = false,
  duration = 300,
  header,
  body,
  containerStyle,
  headerContainerStyle,
  contentContainerStyle,
}: BaseAccordionProps) => {
  const { onLayout, height, progress, isBodyDrawn } = useAccordionAnimation(isOpen, duration);
  // The height is measured and the progress is a share of it: a body of 200 points at 0.5 gives
  // 100. Content that changes its size while open therefore resizes the area too.
  const area = useAnimatedStyle(() => ({ height: height.value * progress.value }));
  return (
    <View {...testProps(testID)} style={containerStyle}>
      <View style={headerContainerStyle}>{header}</View>
      <Animated.View style={[styles.area, area]}>
        <View onLayout={onLayout} style={[styles.body, contentContainerStyle]}>
          {isBodyDrawn && body}
        </View>
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  area: { overflow: 'hidden' },
  // Out of the flow, so that its height is always its own.
  body: { position: 'absolute', top: 0, start: 0, end: 0 },
});

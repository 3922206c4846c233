import { DrawerActions, useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { GestureArea } from '#/platform/gestures/GestureArea';
import { isRTL } from '#/platform/language/layoutDirection';
import { useStores } from '#/root/useStores';
import { developerTestIds } from '../developerTestIds';

const SIZE = 50;
const TOP = 200;
/** How far a finger may tremble in a tap. */
const SLACK = 8;

const DebugIcon = createLegacyIcon('Bug');

type Place = { x: number; y: number };

/** The nearest place within the layer, whose edges may have moved meanwhile. */
const keepWithin = ({ x, y }: Place, { width, height }: { width: number; height: number }): Place => {
  'worklet';
  return {
    x: Math.max(Math.min(x, width - SIZE), 0),
    y: Math.max(Math.min(y, height - SIZE), 0),
  };
};

/** The handle that opens the developers' drawer. It lies over the screens, wherever it has been dragged to. */
export const PannableSettingsToggle = () => {
  const { styles, theme } = useTheme(stylesCreator);
  const { top, bottom } = useSafeAreaInsets();
  const navigation = useNavigation();
  const { name } = useStores().localeStore.strings.debugMenuSettings;

  const layer = useSharedValue({ width: 0, height: 0 });
  /** From the end and the top of the layer. */
  const place = useSharedValue({ x: 0, y: 0 });
  const start = useSharedValue({ x: 0, y: 0 });
  const isDragged = useRef(false);

  const onDrag = (isNowDragged: boolean) => {
    isDragged.current = isNowDragged;
  };
  // A mouse clicks where it is let go.
  const onDrop = () => setTimeout(onDrag, 0, false);
  const gesture = usePanGesture({
    minDistance: SLACK,
    shouldCancelWhenOutside: false,
    onActivate: () => {
      'worklet';
      start.set(keepWithin(place.get(), layer.get()));
      scheduleOnRN(onDrag, true);
    },
    onUpdate: ({ translationX, translationY }) => {
      'worklet';
      const x = start.get().x + (isRTL ? translationX : -translationX);
      place.set(keepWithin({ x, y: start.get().y + translationY }, layer.get()));
    },
    onDeactivate: () => {
      'worklet';
      scheduleOnRN(onDrop);
    },
  });
  const position = useAnimatedStyle(() => {
    const { x, y } = keepWithin(place.get(), layer.get());
    return { transform: [{ translateX: isRTL ? x : -x }, { translateY: y }] };
  });

  return (
    <GestureArea
      pointerEvents="box-none"
      onLayout={({ nativeEvent }: LayoutChangeEvent) => layer.set(nativeEvent.layout)}
      style={[styles.layer, { top: TOP + top, bottom }]}
    >
      <GestureDetector gesture={gesture} touchAction="none" userSelect="none">
        <Animated.View style={[styles.handle, position]}>
          <SvgButton
            testID={developerTestIds.floatingButton}
            accessibilityLabel={name}
            Icon={DebugIcon}
            fillSecondary={theme.colors.common.white}
            width={26}
            height={26}
            onPress={() => {
              if (!isDragged.current) navigation.dispatch(DrawerActions.openDrawer());
            }}
            buttonStyles={styles.button}
          />
        </Animated.View>
      </GestureDetector>
    </GestureArea>
  );
};

const stylesCreator = ({ colors, stroke }: LegacyTheme) =>
  ({
    layer: { position: 'absolute', start: 0, end: 0 },
    handle: { position: 'absolute', zIndex: 1, top: 0, end: 0, width: SIZE, height: SIZE },
    button: {
      width: SIZE,
      height: SIZE,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: stroke.sm,
      borderRadius: SIZE / 2,
      borderColor: colors.common.white,
      backgroundColor: colors.common.lightBlack,
    },
  }) as const;

/*
 * Draws a switch that is checked while simple mode is off, with the icon of the mode that is on
 * now. When it is not visible it yields false, which React renders as nothing.
 */
import { Pressable } from '#/platform/controls/Pressable';
import { SimpleModeView, TradeModeView } from './ModeIcons';

type AppBarRightIconViewProps = {
  isVisible: boolean;
  isSimpleMode: boolean;
  accessibilityLabel: string;
  onPress: () => void;
  testId: string;
};

/** Switches the quick trade from the chart on and off. */
export const AppBarRightIconView = ({
  isVisible,
  isSimpleMode,
  accessibilityLabel,
  onPress,
  testId,
}: AppBarRightIconViewProps) =>
  isVisible && (
    <Pressable
      testID={testId}
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel}
      accessibilityState={{ checked: !isSimpleMode }}
      hitSlop={10}
      onPress={onPress}
      style={({ pressed }) => pressed && PRESSED}
    >
      {isSimpleMode ? <SimpleModeView /> : <TradeModeView />}
    </Pressable>
  );

/**
 * Made once outside the component, so a press does not build a new style.
 */
const PRESSED = { opacity: 0.4 };

/*
 * Draws a square box that is either ticked or not, and leaves the state to its caller: a tap only
 * calls `onPress`, and the look changes when `selected` comes back changed. Two paths lead to the
 * screen. With `isBlank` the box is built here from a Pressable, and otherwise SvgButton draws it
 * with a tick or a plus. Both paths share role, label, checked state and touch margin, and both
 * add `.selected` to the test ID while ticked.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { testProps } from '#/platform/controls/testProps';
import { PlusIconSmallSVG, TickIconSVG } from '../icons/legacyIcons';
import { SvgButton } from './SvgButton';

type CheckBoxProps = {
  selected: boolean;
  onPress?: () => void;
  /** What is ticked. The box shows no text of its own. */
  accessibilityLabel: string;
  testID?: string;
  buttonStyles?: StyleProp<ViewStyle>;
  /** Leaves the box empty while it is not selected, in place of a plus. */
  isBlank?: boolean;
  /** For empty boxes only. */
  isDisabled?: boolean;
};

/**
 * Widens the touch area on each side: the 32 wide box answers over 32 + 6 + 6 = 44.
 */
const SLOP = 6;

export const CheckBox = ({
  selected,
  onPress,
  accessibilityLabel,
  testID = 'checkbox',
  buttonStyles,
  isBlank = false,
  isDisabled = false,
}: CheckBoxProps) => {
  const { styles, theme } = useTheme(stylesCreator);
  const { background, text } = theme.colors;
  // Spread first in both branches, so that what follows can replace it. The blank box does so with
  // `accessibilityState`, to add `disabled` to `checked`.
  const shared = {
    accessibilityRole: 'checkbox',
    accessibilityLabel,
    accessibilityState: { checked: selected },
    hitSlop: SLOP,
    onPress,
  } as const;
  // One element in both states, or the box would lose the focus with each tick.
  if (isBlank) {
    return (
      <Pressable
        {...shared}
        {...testProps(selected ? `${testID}.selected` : testID)}
        accessibilityState={{ checked: selected, disabled: isDisabled }}
        disabled={isDisabled}
        style={[
          styles.box,
          selected ? styles.ticked : styles.blank,
          isDisabled && styles.disabled,
          buttonStyles,
        ]}
      >
        {selected && <TickIconSVG fill={background} />}
      </Pressable>
    );
  }
  // The tick gets `fill` alone, which then colours its lines. The plus gets the text colour for
  // both.
  return (
    <SvgButton
      {...shared}
      testID={selected ? `${testID}.selected` : testID}
      Icon={selected ? TickIconSVG : PlusIconSmallSVG}
      fill={selected ? background : text}
      fillSecondary={selected ? undefined : text}
      buttonStyles={[styles.box, selected ? styles.ticked : styles.plus, buttonStyles]}
    />
  );
};

const stylesCreator = ({ colors, radius, stroke }: LegacyTheme) => {
  const { selected, secondary } = colors.product.button;
  return {
    box: {
      width: 32,
      height: 32,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: radius.xs,
    },
    ticked: { backgroundColor: selected.default },
    plus: { backgroundColor: secondary.default },
    blank: { borderWidth: stroke.xs, borderColor: colors.text, backgroundColor: colors.common.white },
    disabled: { borderColor: secondary.default, backgroundColor: secondary.default },
  } as const;
};

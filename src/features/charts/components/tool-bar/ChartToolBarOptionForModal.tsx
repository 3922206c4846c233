/*
 * Draws a tile with an icon over a label, announced as a radio button or a checkbox depending on
 * role. The tile only reports presses; selected and disabled come from the parent and drive both
 * its look and what is told to screen readers.
 */
import type { LegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { Text } from '#/platform/text/Text';
import { chartTestIds } from '#/test-ids/chartTestIds';

/**
 * The part of the props that the styles depend on, so the creator takes just these two.
 */
type TileState = { selected: boolean; disabled?: boolean };

type ChartToolBarOptionForModalProps = TileState & {
  label: string;
  role: 'radio' | 'checkbox';
  Icon: LegacyIcon;
  onPress: () => void;
  testID: string;
};

const testIds = chartTestIds.options.option;

export const ChartToolBarOptionForModal = ({
  label,
  role,
  Icon,
  selected,
  disabled = false,
  onPress,
  testID,
}: ChartToolBarOptionForModalProps) => {
  // The icon takes its stroke from the label's color, so the two match in each state.
  const { styles } = useTheme(stylesCreator, { selected, disabled });
  return (
    <Pressable
      testID={testID}
      accessibilityRole={role}
      accessibilityState={{ selected, checked: selected, disabled }}
      disabled={disabled}
      onPress={onPress}
      style={styles.tile}
    >
      <Icon testID={`${label}.${testIds.icon}`} stroke={styles.label.color} strokeWidth={1.5} />
      <Text
        testID={`${label}.${testIds.label}`}
        // A single word shrinks rather than break.
        numberOfLines={label.includes(' ') ? 2 : 1}
        adjustsFontSizeToFit
        minimumFontScale={0.6}
        style={styles.label}
      >
        {label}
      </Text>
    </Pressable>
  );
};

const stylesCreator = ({ colors, radius, typeface }: LegacyTheme, { selected, disabled }: TileState) => {
  const { button, background } = colors.product;
  // Disabled wins over selected for the text but not for the background: a tile that is both keeps
  // the selected fill with the disabled text color.
  const enabledColor = selected ? button.text.strong : button.text.subdued;
  return {
    tile: {
      flexGrow: 1,
      alignItems: 'center',
      gap: 8,
      paddingHorizontal: 4,
      paddingVertical: 12,
      borderRadius: radius.sm,
      backgroundColor: selected ? colors.text : background.secondary,
    },
    label: {
      ...typeface.label.xs,
      alignSelf: 'stretch',
      textAlign: 'center',
      color: disabled ? button.text.disabled : enabledColor,
    },
  } as const;
};

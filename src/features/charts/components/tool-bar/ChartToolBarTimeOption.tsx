/*
 * Draws one interval of the strip as a tab, a pressable box around a single line of text. It keeps
 * no state: the parent says whether it is selected, and hears of presses and layout through the
 * two handlers.
 */
import type { LayoutChangeEvent } from 'react-native';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { Pressable } from '#/platform/controls/Pressable';
import { Text } from '#/platform/text/Text';
import { chartTestIds } from '#/test-ids/chartTestIds';
import { INTERVAL_MIN_WIDTH } from '../../view-models/ChartToolBarViewModel';

type ChartToolBarTimeOptionProps = {
  label: string;
  isSelected: boolean;
  onPress: () => void;
  onLayout: (event: LayoutChangeEvent) => void;
  testID: string;
};

/**
 * Endings only. The parent's testID comes before them, so the ids differ between tabs as long as
 * that one does.
 */
const testIds = chartTestIds.options.timeIntervals.item;

/**
 * What is not named here, onPress and onLayout, goes to the Pressable as it is. The layout
 * reported is therefore that of the whole tab and not of its text. A prop added to the type would
 * reach the Pressable too, unless it is taken out here.
 */
export const ChartToolBarTimeOption = ({
  label,
  isSelected,
  testID,
  ...handlers
}: ChartToolBarTimeOptionProps) => {
  const styles = useStyles();
  return (
    <Pressable
      {...handlers}
      testID={`${testID}.${testIds.view}`}
      accessibilityRole="tab"
      accessibilityState={{ selected: isSelected }}
      style={[styles.item, isSelected && styles.selected]}
    >
      <Text
        testID={`${testID}.${testIds.text}`}
        numberOfLines={1}
        style={[styles.label, isSelected && styles.selectedLabel]}
      >
        {label}
      </Text>
    </Pressable>
  );
};

/**
 * The minimum width is a floor and no fixed size: a long label widens its tab, and flexGrow shares
 * out what is left of the strip.
 */
const useStyles = makeLegacyStyles(
  ({
    theme: {
      colors: { product },
      radius,
      typeface,
    },
  }) =>
    ({
      item: {
        flexGrow: 1,
        minWidth: INTERVAL_MIN_WIDTH,
        alignItems: 'center',
        justifyContent: 'center',
        paddingHorizontal: 12,
        paddingVertical: 8,
        borderRadius: radius.sm - 2,
        // Every item has a border, so that choosing one moves none.
        borderWidth: 1,
        borderColor: 'transparent',
        // The strip would cut off a focus ring around the item.
        outlineOffset: -2,
      },
      selected: { borderColor: product.stroke.primary, backgroundColor: product.surface.primary },
      label: { ...typeface.label.s, color: product.text.tertiary },
      selectedLabel: { color: product.text.primary },
    }) as const,
);

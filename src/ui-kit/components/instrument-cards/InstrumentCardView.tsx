/*
 * Draws a pressable card with the name on one line and, below it, the price beside its change. The
 * height is fixed, so name and price opt out of the system's font scaling, which could make them
 * outgrow it. The styles come from a hook shared with the loading outline and carry the theme
 * along, which supplies the typeface of the change.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { TextView } from '../text/TextView';
import { TrendText } from '../text/TrendText';
import { CARD_HEIGHT, useCardStyles } from './cardStyles';

type InstrumentCardViewProps = {
  name: string;
  price: string;
  /** The change since the previous close. */
  change?: string;
  isChangeColored?: boolean;
  onPress: () => void;
  /**
   * Comes last, after the fixed height and the pressed colour. A background set here would
   * therefore also hide the change of colour on a press.
   */
  style?: StyleProp<ViewStyle>;
  testIds?: { container: string; symbolName: string; price: string; priceChangePercentage: string };
};

/** An instrument with its price, small enough for several in a row. Its texts keep their size, as it does. */
export const InstrumentCardView = ({
  name,
  price,
  change,
  isChangeColored = false,
  onPress,
  style,
  testIds,
}: InstrumentCardViewProps) => {
  const styles = useCardStyles();
  return (
    <Pressable
      testID={testIds?.container}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.card, { height: CARD_HEIGHT }, pressed && styles.pressed, style]}
    >
      <TextView
        preset="Label/SM"
        maxFontSizeMultiplier={1}
        numberOfLines={1}
        ellipsizeMode="tail"
        testID={testIds?.symbolName}
      >
        {name}
      </TextView>
      <View style={styles.figures}>
        <TextView preset="Body/XS" maxFontSizeMultiplier={1} testID={testIds?.price}>
          {price}
        </TextView>
        <TrendText
          value={change}
          isColored={isChangeColored}
          textStyles={styles.theme.typeface.body.xs}
          testId={testIds?.priceChangePercentage}
        />
      </View>
    </Pressable>
  );
};

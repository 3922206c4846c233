/*
 * Draws skeleton blocks where a card has its name and its two figures. The styles come from the
 * hook that the card uses too, so padding and corners match, but the height is only a minimum here
 * and the outline may grow.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { SkeletonView } from '../skeleton/SkeletonView';
import { useCardStyles } from './cardStyles';

type InstrumentCardLoaderViewProps = { style?: StyleProp<ViewStyle>; testID?: string };

/** The outline of an instrument's card until there is one to show. */
export const InstrumentCardLoaderView = ({ style, testID }: InstrumentCardLoaderViewProps) => {
  const styles = useCardStyles();
  return (
    <View testID={testID} style={[styles.card, styles.loader, style]}>
      <SkeletonView width={62} height={16} style={[styles.block, styles.nameBlock]} />
      <View style={styles.figures}>
        <SkeletonView width={52} height={16} style={styles.block} />
        <SkeletonView width={32} height={16} style={styles.block} />
      </View>
    </View>
  );
};

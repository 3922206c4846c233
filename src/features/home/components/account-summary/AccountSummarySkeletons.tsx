/*
 * Draws the grey shapes that hold the place of the account banner's three parts while data loads.
 * They take no props and read no account, so they can stand before there is one. The gauge and the
 * margin labels are the real ones, which keeps those parts from jumping when the figures arrive.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { DONUT_SIZE } from '../../logic/donutGeometry';
import { MARGIN_LABEL } from './AccountSummaryMarginSectionView';
import { DonutView } from './DonutView';

// As high as the figures that they stand for.

export const SkeletonAccountInfoView = () => {
  const styles = useStyles();
  return (
    <View style={styles.account}>
      <SkeletonView width={119} height={31} style={styles.chip} />
      <SkeletonView width={24} height={24} style={styles.bar} />
    </View>
  );
};

export const SkeletonAccountSummaryEquitySectionView = () => {
  const styles = useStyles();
  // The real gauge is used for its size. Its arc is transparent, so just the ring in its default
  // colour shows, without the outlines that a stroke colour would add.
  return (
    <View style={styles.equity}>
      <View style={styles.figures}>
        <SkeletonView width="65%" height={28} style={styles.bar} />
        <SkeletonView width="35%" height={24} style={styles.bar} />
      </View>
      <DonutView progress={0} activeColor="transparent">
        <SkeletonView width={DONUT_SIZE * 0.4} height={16} style={styles.bar} />
      </DonutView>
    </View>
  );
};

export const SkeletonAccountSummaryMarginSectionView = () => {
  // The labels do not depend on the account, so they can be read at once and only the amounts are
  // grey.
  const { usedMargin, freeMargin } = useStrings().homeScreen.accountSummary;
  const styles = useStyles();
  // The label doubles as the React key, so the two texts have to differ in each language.
  return (
    <View style={styles.margins}>
      {[usedMargin, freeMargin].map((label) => (
        <View key={label} style={styles.margin}>
          <TextView {...MARGIN_LABEL}>{label}</TextView>
          <SkeletonView width="70%" height={21} style={styles.bar} />
        </View>
      ))}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { radius, spacing } }) => ({
  account: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  chip: { borderRadius: radius.pill },
  equity: { flexDirection: 'row', alignItems: 'center', gap: spacing[12] },
  figures: { flex: 1, gap: spacing[8] },
  margins: { flexDirection: 'row', gap: spacing[12] },
  margin: { flex: 1 },
  bar: { borderRadius: radius.xs },
}));

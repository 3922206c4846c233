/*
 * Draws the heading of one day as a single line of text, announced as a header to screen readers.
 */
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type HistorySectionHeaderViewProps = { title: string; hasTopMargin: boolean; testID: string };

export const HistorySectionHeaderView = ({ title, hasTopMargin, testID }: HistorySectionHeaderViewProps) => {
  const styles = useStyles();
  return (
    <TextView
      testID={testID}
      accessibilityRole="header"
      preset="Label/SM"
      weight="semiBold"
      numberOfLines={1}
      style={[styles.title, hasTopMargin && styles.later]}
    >
      {title}
    </TextView>
  );
};

/**
 * Only later headings get the 24 step above them. For the first, the style array holds false,
 * which React Native skips.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  title: { paddingBottom: spacing[12] },
  later: { paddingTop: spacing[24] },
}));

/*
 * Draws the top of a sheet: a title and a subtitle between two side slots, and a block of the
 * caller's own below them. The props are those of the sheet itself, plus a pinned style that the
 * sheet hands in when its header has to lie over scrolling content. Without a title, a subtitle or
 * a lower block it draws nothing.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { wholeWords } from '#/platform/text/wholeWords';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';
import type { BottomSheetViewProps } from './BottomSheetView';

/**
 * The lower bound for a title that shrinks to fit its two lines.
 */
const SMALLEST_TITLE = 13;

/**
 * Picked from the sheet's props, so a type changed there changes here too. `pinnedStyle` has to be
 * given, but a sheet that does not scroll passes `false`.
 */
type SheetHeaderViewProps = Pick<
  BottomSheetViewProps,
  | 'testID'
  | 'headerTitle'
  | 'headerTitlePreset'
  | 'headerTitleStyle'
  | 'headerTitleProps'
  | 'headerSubTitle'
  | 'headerSubTitlePreset'
  | 'headerSubTitleStyle'
  | 'headerStyle'
  | 'renderHeaderLeft'
  | 'renderHeaderRight'
  | 'renderHeaderBelow'
  | 'onHeaderLayout'
> & { pinnedStyle: StyleProp<ViewStyle> };

/**
 * `headerTitleProps` is spread last on the title and wins over what is set before it. A `style` in
 * it replaces `headerTitleStyle` and the whole-word rules rather than adding to them.
 */
export const SheetHeaderView = ({
  testID,
  headerTitle,
  headerTitlePreset = 'Heading/MD',
  headerTitleStyle,
  headerTitleProps,
  headerSubTitle,
  headerSubTitlePreset = 'Label/XS',
  headerSubTitleStyle,
  headerStyle,
  renderHeaderLeft,
  renderHeaderRight,
  renderHeaderBelow,
  onHeaderLayout,
  pinnedStyle,
}: SheetHeaderViewProps) => {
  const styles = useStyles();
  // The side slots do not count: with `renderHeaderLeft` or `renderHeaderRight` alone there is no
  // header, and `onHeaderLayout` is not called. The hook above has to run before this return, as
  // hooks must run in the same order on every render.
  if (!headerTitle && !headerSubTitle && !renderHeaderBelow) return null;
  return (
    <View onLayout={onHeaderLayout} style={[styles.header, headerStyle, pinnedStyle]}>
      <View style={styles.titleRow}>
        <View style={styles.slot}>{renderHeaderLeft?.()}</View>
        <View style={styles.titles}>
          {headerTitle && (
            <TextView
              testID={testID && `${testID}.title`}
              accessibilityRole="header"
              preset={headerTitlePreset}
              align="center"
              numberOfLines={2}
              adjustsFontSizeToFit
              minFontSize={SMALLEST_TITLE}
              style={[styles.title, headerTitleStyle]}
              {...headerTitleProps}
            >
              {headerTitle}
            </TextView>
          )}
          {headerSubTitle && (
            <TextView
              testID={testID && `${testID}.subtitle`}
              preset={headerSubTitlePreset}
              color="secondary"
              align="center"
              numberOfLines={1}
              style={headerSubTitleStyle}
            >
              {headerSubTitle}
            </TextView>
          )}
        </View>
        <View style={styles.slot}>{renderHeaderRight?.()}</View>
      </View>
      {renderHeaderBelow && <View style={styles.below}>{renderHeaderBelow()}</View>}
    </View>
  );
};

/**
 * Each slot is at least 24 wide even when empty, which keeps the title in the middle. Once one
 * side grows wider than the other, the title moves off the centre.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  header: { paddingBottom: spacing[24] },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: spacing[12],
  },
  slot: { minWidth: 24 },
  titles: { flex: 1 },
  title: { ...wholeWords, marginBottom: spacing[4] },
  below: { marginTop: spacing[16] },
}));

/*
 * Shows a picture and a title for a week without events, with up to two buttons that lead to the
 * nearest events before and after it. The state brings the title, the labels and the press
 * handlers, so nothing is worked out here but the look. Which buttons appear depends on which
 * neighbours the state has.
 */
import { View } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { FeedEmptyState } from '../../view-models/FeedEmptyState';
import { economicCalendarTestIds } from '../economicCalendarTestIds';
import { EmptyPictureView } from './EmptyPictureView';

const testIds = economicCalendarTestIds.emptyWeek;

type RenderIcon = { color: string; size: number };

/**
 * Picks the arrow by the direction of reading. For "previous", left to right gives true !== false,
 * so the left arrow; right to left gives true !== true, so the right one. "Next" comes out the
 * other way round in both cases.
 */
const renderArrow =
  (leadsTo: 'previous' | 'next') =>
  ({ color, size }: RenderIcon) => (
    <IconView
      icon={(leadsTo === 'previous') !== isRTL ? 'ArrowLongLeft' : 'ArrowLongRight'}
      tint={color}
      size={size}
    />
  );

/**
 * Both arrows are made once, outside the component, so the buttons get the same function on every
 * render.
 */
const renderPreviousArrow = renderArrow('previous');
const renderNextArrow = renderArrow('next');

/**
 * The state for filters that hide everything is ruled out by type, as it has a view of its own.
 */
type EconomicCalendarEmptyWeekViewProps = { state: Exclude<FeedEmptyState, { type: 'resetFilters' }> };

/** Says that a week has no events, and leads to the nearest ones. */
export const EconomicCalendarEmptyWeekView = ({ state }: EconomicCalendarEmptyWeekViewProps) => {
  const styles = useStyles();
  // States of other types have no neighbours to offer, so both names are undefined and the row of
  // buttons is left out altogether. With both neighbours present, the previous one is only
  // outlined and the next one stands out; alone, the previous one takes the default look.
  const { previous, next } = state.type === 'nearest' ? state : {};
  return (
    <View testID={testIds.container} style={styles.column}>
      <EmptyPictureView testID={testIds.icon} />
      <TextView testID={testIds.title} preset="Body/XS" color="secondary" align="center" style={styles.title}>
        {state.title}
      </TextView>
      {(previous || next) && (
        <View style={styles.buttons}>
          {previous && (
            <ButtonView
              testID={testIds.previousButton}
              size="s"
              variant={next ? 'outline' : 'default'}
              text={previous.label}
              accessibilityLabel={previous.accessibilityLabel}
              renderLeadingIcon={renderPreviousArrow}
              onPress={previous.onPress}
            />
          )}
          {next && (
            <ButtonView
              testID={testIds.nextButton}
              size="s"
              text={next.label}
              accessibilityLabel={next.accessibilityLabel}
              renderTrailingIcon={renderNextArrow}
              onPress={next.onPress}
            />
          )}
        </View>
      )}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  column: { alignItems: 'center', gap: spacing[16], paddingTop: spacing[32], paddingHorizontal: spacing[16] },
  title: { maxWidth: '85%' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: spacing[8] },
}));

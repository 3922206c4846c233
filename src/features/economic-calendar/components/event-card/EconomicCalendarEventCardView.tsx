/*
 * Builds the card of one event: time, country and impact in a side column, then a divider, then
 * the name and three figures. The content is made once and wrapped in a Pressable or a plain View,
 * depending on whether onPress is given. The state changes only the styles, so a passed event
 * keeps its texts. All styles come from useEventCardStyles, some of them as one look for each
 * alignment.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { FlagImage } from '#/features/countries/components/FlagImage';
import { changeTextDirection } from '#/localisation/logic/changeTextDirection';
import { Pressable } from '#/platform/controls/Pressable';
import { isRTL } from '#/platform/language/layoutDirection';
import { Text } from '#/platform/text/Text';
import { useStores } from '#/root/useStores';
import { formatImpact, formatTime } from '../../logic/calendarLabels';
import type { EconomicCalendarEventRow } from '../../logic/EconomicCalendarEvent';
import type { EventCardState } from '../../logic/resolveEventCardState';
import { economicCalendarTestIds } from '../economicCalendarTestIds';
import { ImpactIndicatorView } from './ImpactIndicatorView';
import { useEventCardStyles } from './useEventCardStyles';

type EconomicCalendarEventCardViewProps = {
  event: EconomicCalendarEventRow;
  /** Past events step back. */
  state: EventCardState;
  /**
   * Gets the event's eventDateId. Without it the card has no button role and takes no presses.
   */
  onPress?: (eventDateId: string) => void;
};

const testIds = economicCalendarTestIds.eventCard;

/** When an event is due, where, how much it matters, and its figures. */
export const EconomicCalendarEventCardView = observer(
  ({ event, state, onPress }: EconomicCalendarEventCardViewProps) => {
    const styles = useEventCardStyles();
    const { t } = useStores().localeStore;
    // Texts have looks of their own for a passed event. The flag and the impact bring their own
    // colours, so they are dimmed by a View around them. That View stays in both states, with
    // false for no style, so the tree keeps its shape when an event passes.
    const isExpired = state === 'expired';

    // The name leads to two test ids and a translation key: 'actual' gives actualLabel,
    // actualValue and economicCalendar.eventCard.actual. A new figure needs all three. The
    // alignment picks one of the ready looks, so that the first figure keeps to the left edge, the
    // second to the middle and the last to the right.
    const renderFigure = (
      name: 'previous' | 'forecast' | 'actual',
      figure: string,
      align: 'left' | 'center' | 'right',
    ) => (
      <View style={styles.figure}>
        <Text testID={testIds[`${name}Label`]} numberOfLines={1} style={styles.label[align]}>
          {t(`economicCalendar.eventCard.${name}`)}
        </Text>
        <Text
          testID={testIds[`${name}Value`]}
          numberOfLines={1}
          style={(isExpired ? styles.expiredValue : styles.value)[align]}
        >
          {/* Its sign and unit stay where they are. */}
          {isRTL ? changeTextDirection(figure, 'ltr') : figure}
        </Text>
      </View>
    );

    // The impact is given a label here because no text in the card names it, and that label also
    // makes it visible to screen readers.
    const content = (
      <>
        <View style={styles.meta}>
          <Text testID={testIds.time} style={isExpired ? styles.expiredTime : styles.time}>
            {formatTime(event.dateUtc)}
          </Text>
          <View style={styles.country}>
            <View style={isExpired && styles.muted}>
              <FlagImage iso2={event.countryCode} />
            </View>
            <Text testID={testIds.country} numberOfLines={1} style={styles.countryCode}>
              {event.countryCode}
            </Text>
          </View>
          <View style={isExpired && styles.muted}>
            <ImpactIndicatorView
              testID={testIds.impact}
              level={event.impact}
              size="bar"
              accessibilityLabel={formatImpact(event.impact, t)}
            />
          </View>
        </View>
        <View style={styles.divider} />
        <View style={styles.content}>
          <Text testID={testIds.eventName} style={isExpired ? styles.expiredName : styles.name}>
            {event.eventName}
          </Text>
          <View style={styles.figures}>
            {renderFigure('previous', event.previousValue, 'left')}
            {renderFigure('forecast', event.forecastValue, 'center')}
            {renderFigure('actual', event.actualValue, 'right')}
          </View>
        </View>
      </>
    );
    // Chosen once for both wrappers, so a card looks the same whether or not it can be pressed.
    const style = isExpired ? styles.expiredCard : styles.card;
    if (!onPress) {
      return (
        <View testID={testIds.container} style={style}>
          {content}
        </View>
      );
    }
    // The style is a function so that it can follow the press. The pressed look comes last and
    // adds only its opacity, leaving the border and background of either state as they are.
    return (
      <Pressable
        testID={testIds.container}
        accessibilityRole="button"
        onPress={() => onPress(event.eventDateId)}
        style={({ pressed }) => [style, pressed && styles.pressed]}
      >
        {content}
      </Pressable>
    );
  },
);

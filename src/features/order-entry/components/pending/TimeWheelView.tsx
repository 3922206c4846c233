/*
 * Draws wheels for hours and minutes, plus one for the halves of the day on a 12-hour clock.
 * Positions are computed from the model's dateFromSelection on each draw, and a turn goes through
 * choose, which sends a full date back to the model. The only local state is a counter that
 * rebuilds the wheels when the date could not take the chosen time.
 */
import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CalendarModalViewModel } from '#/features/trading/view-models/CalendarModalViewModel';
import { getUses24HourClock } from '#/localisation/logic/timeFormats';
import { useStrings } from '#/localisation/useStrings';
import { isRTL } from '#/platform/language/layoutDirection';
import { WheelBandView } from '#/ui-kit/components/dates/WheelBandView';
import { WheelColumnView } from '#/ui-kit/components/dates/WheelColumnView';
import type { WheelItem } from '#/ui-kit/components/dates/wheel';

/**
 * An item's id equals its index, so the hour or minute itself serves as the selected position.
 */
const count = (length: number, getLabel: (id: number) => string): WheelItem[] =>
  Array.from({ length }, (_item, id) => ({ id, label: getLabel(id) }));

const toTwoDigits = (value: number) => String(value).padStart(2, '0');
const HOURS = count(24, toTwoDigits);
/**
 * Hour 0 is falsy and reads 12, so the wheel runs 12, 1, 2 up to 11, in step with hours % 12.
 */
const HOURS_OF_HALF_DAY = count(12, (hour) => String(hour || 12));
const MINUTES = count(60, toTwoDigits);

type TimeWheelViewProps = { model: CalendarModalViewModel; testID: string };

/** Hours and minutes on wheels, as the device's clock counts them. */
export const TimeWheelView = observer(({ model, testID }: TimeWheelViewProps) => {
  const { am, pm, time } = useStrings().calendar;
  // Serves as the key of the wheels: a new number mounts them afresh at the model's time.
  const [turns, setTurns] = useState(0);
  const hours = model.dateFromSelection.getHours();
  const minutes = model.dateFromSelection.getMinutes();
  const uses24Hours = getUses24HourClock();
  const half = hours < 12 ? 0 : 1;
  const halves = useMemo(() => [am, pm].map((label, id) => ({ id, label })), [am, pm]);

  // Works on a copy, so the model's date changes only through onTimeChange. Where clocks jump from
  // 2:00 to 3:00, a choice of 2:30 becomes 3:30, and the check below catches it.
  const choose = (hour: number, minute: number) => {
    const expiry = new Date(model.dateFromSelection);
    expiry.setHours(hour, minute, 0, 0);
    model.onTimeChange(expiry);
    // The clocks skip this time on that day, so it has become another one, to which the wheels must turn.
    if (expiry.getHours() !== hour || expiry.getMinutes() !== minute) setTurns(turns + 1);
  };

  // A plain function and not a component: a component defined here would be a new type on each
  // draw, and React would remount the wheels.
  const renderWheel = (
    name: string,
    items: readonly WheelItem[],
    selectedIndex: number,
    onChange: (index: number) => void,
  ) => (
    <View style={styles.wheel}>
      <WheelColumnView
        testID={`${testID}.${name}`}
        accessibilityLabel={time}
        items={items}
        selectedIndex={selectedIndex}
        onChange={onChange}
      />
    </View>
  );

  // At 15:20 on a 12-hour clock half is 1 and the hour wheel stands at 3. Turning it to 4 gives 4
  // + 12 = 16, and choosing the first half gives 3 + 0 = 3, so the other parts are kept.
  return (
    <View key={turns} testID={testID} style={styles.wheels}>
      <WheelBandView />
      {uses24Hours
        ? renderWheel('hours', HOURS, hours, (hour) => choose(hour, minutes))
        : renderWheel('hours', HOURS_OF_HALF_DAY, hours % 12, (hour) => choose(hour + 12 * half, minutes))}
      {renderWheel('minutes', MINUTES, minutes, (minute) => choose(hours, minute))}
      {!uses24Hours &&
        renderWheel('halves', halves, half, (chosen) => choose((hours % 12) + 12 * chosen, minutes))}
    </View>
  );
});

/**
 * In a right-to-left layout a row is itself mirrored, so row-reverse brings the hours back to the
 * left.
 */
const styles = StyleSheet.create({
  // A time runs from left to right in every language.
  wheels: { flexDirection: isRTL ? 'row-reverse' : 'row' },
  wheel: { flex: 1 },
});

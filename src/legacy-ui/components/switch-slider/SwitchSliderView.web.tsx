/*
 * Draws the slider with CSS transitions and the DOM's own pointer events. The thumb stands at the
 * held offset during a drag and otherwise on the chosen segment. Pressing down notes the grip,
 * moving far enough turns it into a drag, and letting go selects the nearest segment; a tap is
 * handled by the click that follows. Keys come in through the segments, and all of these ways end
 * in `select`.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View, type ViewStyle } from 'react-native';
import { tabKeys } from '#/platform/accessibility/tabKeys';
import { testProps } from '#/platform/controls/testProps';
import { isRTL } from '#/platform/language/layoutDirection';
import { getFontScale } from '#/platform/text/fontScale';
import { Text } from '#/platform/text/Text';
import { SegmentsView } from './SegmentsView';
import type { SwitchSliderTab } from './SwitchSliderTab';
import type { SwitchSliderViewProps } from './SwitchSliderViewProps';
import { getDraggedOffset, getNearestIndex, getRestingOffset, getTappedIndex } from './switchSliderGeometry';
import {
  FADED,
  ICON_SIZE,
  SMALLEST_TITLE,
  useSegmentStyles,
  useTrackStyles,
  writeCount,
} from './switchSliderStyles';
import { useSliderMeasures } from './useSliderMeasures';

/**
 * In pixels. A pointer that moves sideways by less than this still makes a tap.
 */
const SLACK = 10;

/**
 * Shared by the thumb, icon, title and badge, so that they change together. The cast is there
 * because the types of native styles lack transitions.
 */
const GLIDE = {
  transitionProperty: 'transform, background-color, color, opacity',
  transitionDuration: '300ms',
} as ViewStyle;
/**
 * Leaves vertical scrolling to the browser and sideways moves to the handlers below. Without it
 * the browser could take a touch over for panning and cancel the pointer in the middle of a drag.
 */
const PANNING = { touchAction: 'pan-y' } as object as ViewStyle;

type SegmentProps = { tab: SwitchSliderTab; isChosen: boolean; disabled: boolean; width: number };

/**
 * Knows two states, chosen or not, and leaves the fading between them to the transition.
 */
const Segment = ({ tab, isChosen, disabled, width }: SegmentProps) => {
  const styles = useSegmentStyles();
  const { title, count, Icon, testId = '' } = tab;
  const titleColors = disabled
    ? [styles.disabledColors.chosen, styles.disabledColors.other]
    : [tab.colorTitleActive, tab.colorTitleInactive];
  // Takes the first of a pair for the chosen segment, so title and badge colours must be listed in
  // that order. The comma in `<Value,>` keeps the parser from reading a JSX tag.
  const pick = <Value,>([chosen, other]: readonly Value[]) => (isChosen ? chosen : other);
  return (
    <View style={[styles.cell, { width }]}>
      {Icon && (
        <View
          {...testProps(testId)}
          style={[styles.icon, GLIDE, { opacity: isChosen && !disabled ? 1 : FADED }]}
        >
          <Icon width={ICON_SIZE} height={ICON_SIZE} stroke={tab.colorIcon ?? tab.colorTitleActive} />
        </View>
      )}
      {!!title && (
        <Text
          {...testProps(testId)}
          numberOfLines={1}
          // Browsers measure such a text, and this control stands on the first screen.
          adjustsFontSizeToFit={getFontScale() > 1}
          minimumFontScale={SMALLEST_TITLE}
          style={[styles.title, GLIDE, { color: pick(titleColors) }]}
        >
          {title}
        </Text>
      )}
      {count !== undefined && (
        <View style={[styles.badge, GLIDE, { backgroundColor: pick(styles.badgeColors) }]}>
          <Text allowFontScaling={false} style={styles.count}>
            {writeCount(count)}
          </Text>
        </View>
      )}
    </View>
  );
};

/**
 * The browser moves the thumb by itself. The libraries for gestures and animations are large, and this control
 * stands on the first screen.
 */
export const SwitchSliderView = ({
  tabs,
  onSelect,
  initialValue,
  disabled = false,
  thumbStyle,
  trackStyle,
  ...size
}: SwitchSliderViewProps) => {
  const styles = useTrackStyles();
  const { geometry, touchArea } = useSliderMeasures(tabs.length, size);
  const { width, height, thumb, thumbHeight, gap } = geometry;

  // Keeps the choice together with the `initialValue` it was made under. After a tap on 1 this is
  // { 0, 1 }, and renders that still pass 0 leave the choice alone.
  const [placed, setPlaced] = useState({ initialValue, chosen: initialValue });
  // Setting state while rendering makes React render again at once, before the old position is
  // shown. The comparison stops it from looping.
  if (placed.initialValue !== initialValue) setPlaced({ initialValue, chosen: initialValue });
  /** Of the thumb, while a finger or a mouse holds it. */
  const [heldOffset, setHeldOffset] = useState<number>();
  const offset = heldOffset ?? getRestingOffset(geometry, placed.chosen);
  // During a drag the colours already follow the nearest segment, while the selected state of the
  // tabs waits until the thumb is let go.
  const nearest = heldOffset === undefined ? placed.chosen : getNearestIndex(geometry, heldOffset);

  // Stores the present `initialValue` too, so the comparison above does not undo the choice on the
  // next render.
  const select = (index: number) => {
    setPlaced({ initialValue, chosen: index });
    onSelect(index);
  };

  const area = useRef<HTMLElement>(null);
  // A ref, since writing it needs no render. It outlives the release on purpose: the click that
  // comes after a drag still has to find `isDragged`.
  const grip = useRef<{ x: number; offset: number; isDragged: boolean }>(undefined);
  const onDown = useEffectEvent((event: PointerEvent) => {
    grip.current = disabled ? undefined : { x: event.clientX, offset, isDragged: false };
  });
  const onMove = useEffectEvent((event: PointerEvent) => {
    const held = grip.current;
    // The grip remains after a release, so a mouse that merely hovers would drag the thumb without
    // the check on the buttons.
    if (!held || event.buttons === 0) return;
    // Offsets grow from the starting edge, so in a mirrored layout a move to the left counts as
    // forward.
    const way = (event.clientX - held.x) * (isRTL ? -1 : 1);
    if (!held.isDragged && Math.abs(way) < SLACK) return;
    // Captured once, when the drag begins, so that moves and the release arrive here even when the
    // pointer has left the slider.
    if (!held.isDragged) area.current!.setPointerCapture(event.pointerId);
    held.isDragged = true;
    // Counts from the place of the press, slack included: from offset 2, a way of 50 puts the
    // thumb at 52, and 52 / 86 rounds to segment 1.
    setHeldOffset(getDraggedOffset(geometry, held.offset + way));
  });
  // Without a held offset this was a tap, which is left to the click. Both updates land in one
  // render, so the thumb glides from where it was let go.
  const onUp = useEffectEvent(() => {
    if (heldOffset !== undefined) select(getNearestIndex(geometry, heldOffset));
    setHeldOffset(undefined);
  });
  // Selects nothing, so the thumb glides back to the segment chosen before.
  const onCancel = useEffectEvent(() => {
    grip.current = undefined;
    setHeldOffset(undefined);
  });
  // A click made by a key has a `detail` of 0. The segment's own press handler answers it, and
  // handling it here as well would select twice.
  const onClick = useEffectEvent((event: MouseEvent) => {
    // A key presses the segment that has the focus, and the end of a drag is no tap.
    if (disabled || event.detail === 0 || grip.current?.isDragged) return;
    // Measured from the track, because the touch area around it can be wider.
    const { left } = area.current!.querySelector('[role=tablist]')!.getBoundingClientRect();
    select(getTappedIndex(geometry, event.clientX - left, isRTL));
  });
  // The listeners are attached once. The effect events read the latest props and state when
  // called, so nothing needs to be listed as a dependency, and one abort removes all the
  // listeners.
  useEffect(() => {
    const element = area.current!;
    const stop = new AbortController();
    const { signal } = stop;
    element.addEventListener('pointerdown', (event) => onDown(event), { signal });
    element.addEventListener('pointermove', (event) => onMove(event), { signal });
    element.addEventListener('pointerup', () => onUp(), { signal });
    element.addEventListener('pointercancel', () => onCancel(), { signal });
    element.addEventListener('click', (event) => onClick(event), { signal });
    return () => stop.abort();
  }, []);

  // The thumb has no transition while it is held, or it would trail behind the pointer.
  return (
    <View style={styles.container}>
      <View ref={area as never} style={[PANNING, touchArea]}>
        <View
          {...tabKeys}
          accessibilityRole="tablist"
          style={[styles.track, { width, minHeight: height }, trackStyle]}
        >
          <View
            style={[
              styles.thumb,
              { top: gap, width: thumb, minHeight: thumbHeight },
              thumbStyle,
              heldOffset === undefined && GLIDE,
              {
                transform: [{ translateX: isRTL ? -offset : offset }],
                backgroundColor: disabled ? styles.disabledColor : tabs[nearest]?.colorActive,
              },
            ]}
          />
          <SegmentsView
            tabs={tabs}
            chosen={placed.chosen}
            disabled={disabled}
            select={select}
            renderSegment={(tab, index) => (
              <Segment tab={tab} isChosen={index === nearest} disabled={disabled} width={thumb + gap} />
            )}
          />
        </View>
      </View>
    </View>
  );
};

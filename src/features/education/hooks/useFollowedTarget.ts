import { NavigationContext } from '@react-navigation/native';
import { type RefObject, useContext, useEffect, useRef } from 'react';
import type { ScrollViewInstance, ViewInstance } from 'react-native';
import { getFocusedField } from '#/platform/keyboard/keyboardFields';
import { isOutOfReach } from '#/platform/modals/isOutOfReach';
import { useReach } from '#/platform/modals/openLayer';
import { scrollIntoSight } from '#/platform/scrolling/scrollIntoSight';
import { getFontScale } from '#/platform/text/fontScale';
import { areEqualShallow } from '#/state/equality';
import { useEducationCoordinateRoot } from '../components/EducationCoordinateRoot';
import type { RegisterEducationComponentProps } from '../components/RegisterEducationComponent';
import { getRootRelativeLayout, getVisiblePart } from '../logic/coachMarkLayout';
import type { Place } from '../logic/FocusedComponent';
import { TOOLTIP_ROOM } from '../logic/placeTooltip';
import { useEducationViewModel } from './useEducationViewModel';

/** A control is in place once it has stood still for so long: its screen has slid in, and its list has scrolled. */
const STILL_MS = 150;

/** Whoever has just pressed something, maybe the button of another tip, may be on the way to Buy. */
const QUIET_MS = 3000;

type Target = Omit<RegisterEducationComponentProps, 'children' | 'containerStyle'>;

/** Nothing while there is nothing to see of the control. */
const findPlace = (
  target: ViewInstance | null,
  root: ViewInstance | null,
  scroller: ScrollViewInstance | null | undefined,
): Place | undefined => {
  if (!target || !root) return undefined;
  const ground = root.getBoundingClientRect();
  const area = getRootRelativeLayout((scroller ?? root).getBoundingClientRect(), ground);
  const layout = getVisiblePart(getRootRelativeLayout(target.getBoundingClientRect(), ground), area);
  return layout && { layout, area };
};

const isSame = (one: Place | undefined, other: Place | undefined): boolean =>
  one && other
    ? areEqualShallow(one.layout, other.layout) && areEqualShallow(one.area, other.area)
    : one === other;

/**
 * While a tip about the control is due or open, tells the view model where it is, at every frame. It begins in a quiet
 * moment, when nobody types or presses anything and no sheet is open: a tip would take the press, the focus or the back
 * button from them, and be gone unread.
 */
export const useFollowedTarget = (
  targetRef: RefObject<ViewInstance | null>,
  isWanted: boolean,
  target: Target,
): void => {
  const educationViewModel = useEducationViewModel();
  const root = useEducationCoordinateRoot();
  const navigation = useContext(NavigationContext);
  const isUnderSheet = useReach() !== 'auto';
  const latest = useRef({ ...target, isUnderSheet });
  latest.current = { ...target, isUnderSheet };
  const { state } = target;

  useEffect(() => {
    if (!isWanted || !root) return undefined;
    const { scrollRef, shouldSkipScrollFocusAction, tooltip } = latest.current;
    const bringIntoSight = () => {
      if (!scrollRef || shouldSkipScrollFocusAction) return;
      const side = tooltip.tongueSide === 'bottom' ? 'above' : 'below';
      scrollIntoSight(scrollRef.current, targetRef.current, { [side]: TOOLTIP_ROOM * getFontScale() });
    };
    const isUserBusy = () =>
      latest.current.isUnderSheet || isOutOfReach(targetRef.current) || getFocusedField() !== null;

    let frame = 0;
    let touches: number | undefined;
    let quietSince = 0;
    let hasBegun = false;
    let known: Place | undefined;
    let knownSince = 0;
    let isRegistered = false;
    const follow = (now: number) => {
      frame = requestAnimationFrame(follow);
      // The same screen may be open a second time, below this one.
      const isInFront = navigation?.isFocused() ?? true;
      if (!isRegistered) {
        if (!isInFront || isUserBusy() || touches !== root.touches) quietSince = now;
        touches = root.touches;
        if (now - quietSince < QUIET_MS) {
          knownSince = now;
          return;
        }
      }
      if (!hasBegun) bringIntoSight();
      hasBegun = true;
      const place = isInFront
        ? findPlace(targetRef.current, root.coordinateRootRef.current, scrollRef?.current)
        : undefined;
      const hasMoved = !isSame(known, place);
      if (hasMoved) {
        known = place;
        knownSince = now;
      }
      const { tooltip: currentTooltip, shouldTrigger, onReadyToShow } = latest.current;
      const component = place && { ...place, tooltip: currentTooltip };
      if (isRegistered) {
        if (hasMoved) educationViewModel.onUpdateFocusedComponentGeometry(state, component ?? null);
      } else if (component && now - knownSince >= STILL_MS) {
        isRegistered = true;
        educationViewModel.onLayoutFocusedComponent(state, component);
        if (shouldTrigger) onReadyToShow();
      }
    };
    frame = requestAnimationFrame(follow);
    return () => {
      cancelAnimationFrame(frame);
      if (isRegistered) educationViewModel.onLayoutFocusedComponent(state, null);
    };
  }, [isWanted, root, state, educationViewModel, navigation, targetRef]);
};

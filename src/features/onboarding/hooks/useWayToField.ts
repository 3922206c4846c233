import { useEffect, useRef, useState } from 'react';
import type { HostInstance, ScrollViewInstance } from 'react-native';
import { returnFocus } from '#/platform/accessibility/returnFocus';
import { scrollIntoSight } from '#/platform/scrolling/scrollIntoSight';

/** For the field's name, and for what is wrong with it. */
const ROOM = { above: 40, below: 90 };

/** Leads to a field of a form by its id, also to one that is only being drawn. */
export const useWayToField = (initialId?: string) => {
  const scrollRef = useRef<ScrollViewInstance>(null);
  const fields = useRef(new Map<string, object | null>());
  const [goal, setGoal] = useState({ id: initialId });
  useEffect(() => {
    const field = goal.id && (fields.current.get(goal.id) as HostInstance | null | undefined);
    if (!field) return;
    // Browsers scroll to what they focus, but only just.
    returnFocus(field);
    scrollIntoSight(scrollRef.current, field, ROOM);
  }, [goal]);
  return {
    scrollRef,
    /** The `ref` of the field. */
    refTo: (id: string) => (field: object | null) => {
      fields.current.set(id, field);
    },
    goTo: (id: string | undefined) => setGoal({ id }),
  };
};

import { type ComponentType, createContext, createElement, useContext, useEffect, useState } from 'react';
import { createEvent } from '#/platform/events/createEvent';
import { type LoadingFault, loadPersistently, reportLoss } from './loadPersistently';

/**
 * Says in place of a component that fills a screen or a tab why it is not there, and what to do. It holds for the first
 * component that loads late within it, and not for the parts of that one.
 */
export const FaultViewContext = createContext<ComponentType<{ fault: LoadingFault }> | undefined>(undefined);

/**
 * A component that browsers load with its first use, or with `preload`. Without a network it appears as soon as
 * there is one, and until then `Placeholder` stands for it. It does not suspend: React holds back what was suspended
 * for up to 300 ms.
 */
export const loadLater = <Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Placeholder?: ComponentType,
) => {
  let state: { Component?: ComponentType<Props>; fault?: LoadingFault } = {};
  const change = createEvent<typeof state>();
  const setState = (next: typeof state): void => {
    state = next;
    change.report(state);
  };
  let loading: Promise<void> | undefined;
  const preload = (): Promise<void> => {
    loading ??= loadPersistently(load, (fault) => setState({ fault })).then((Component) =>
      setState({ Component }),
    );
    return loading;
  };
  const Later = (props: Props) => {
    const [{ Component, fault }, follow] = useState(state);
    const FaultView = useContext(FaultViewContext);
    useEffect(() => {
      if (Component) return undefined;
      const stop = change.subscribe(follow);
      follow(state);
      preload();
      return stop;
    }, [Component]);
    useEffect(() => {
      if (fault && !FaultView) reportLoss(fault);
    }, [fault, FaultView]);
    if (Component) {
      const drawn = createElement(Component, props);
      return FaultView ? createElement(FaultViewContext, { value: undefined }, drawn) : drawn;
    }
    if (fault && FaultView) return createElement(FaultView, { fault });
    return Placeholder ? createElement(Placeholder) : null;
  };
  return Object.assign(Later, { preload });
};

import { type ComponentType, createElement, useEffect, useState } from 'react';
import { loadPersistently } from './loadPersistently';

/**
 * A component that browsers load with its first use, or with `preload`. Without a network it appears as soon as
 * there is one, and until then `Placeholder` stands for it. It does not suspend: React holds back what was suspended
 * for up to 300 ms.
 */
export const loadLater = <Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Placeholder?: ComponentType,
) => {
  let loaded: ComponentType<Props> | undefined;
  let loading: Promise<void> | undefined;
  const preload = (): Promise<void> => {
    loading ??= loadPersistently(load).then((component) => {
      loaded = component;
    });
    return loading;
  };
  const Later = (props: Props) => {
    const [Component, setComponent] = useState(() => loaded);
    useEffect(() => {
      if (!Component) preload().then(() => setComponent(() => loaded));
    }, [Component]);
    if (Component) return createElement(Component, props);
    return Placeholder ? createElement(Placeholder) : null;
  };
  return Object.assign(Later, { preload });
};

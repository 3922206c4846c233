import { use, useLayoutEffect, useRef } from 'react';
import { type CollapseDriver, CollapseDriverContext } from './CollapseDriver.web';

/** The ref for the view that plays this part in the list around it. */
export const usePartRef = (name: Parameters<CollapseDriver['add']>[0] | undefined) => {
  const driver = use(CollapseDriverContext)!;
  const host = useRef<HTMLElement>(null);
  useLayoutEffect(() => name && driver.add(name, host.current!), [driver, name]);
  return host as never;
};

import { createContext, useContext } from 'react';

export const InSight = createContext(true);

/** Whether the section around a view can be seen, or nearly so. True where no `SightSection` says otherwise. */
export const useInSight = (): boolean => useContext(InSight);

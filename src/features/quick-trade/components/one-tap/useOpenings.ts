import { useState } from 'react';

/** How often a sheet has been opened. As the key of its content, it has every opening start afresh. */
export const useOpenings = (isOpen: boolean): number => {
  const [seen, setSeen] = useState({ isOpen: false, count: 0 });
  if (seen.isOpen === isOpen) return seen.count;
  const count = seen.count + (isOpen ? 1 : 0);
  setSeen({ isOpen, count });
  return count;
};

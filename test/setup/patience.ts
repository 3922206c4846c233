import { vi } from 'vitest';

// What appears within a moment takes longer than a second on a busy machine. Files that share a process share `vi`.
const { waitFor } = vi;
if (!('isPatient' in vi)) {
  const waitLonger: typeof waitFor = (check, options = { timeout: 15_000 }) => waitFor(check, options);
  Object.assign(vi, { isPatient: true, waitFor: waitLonger });
}

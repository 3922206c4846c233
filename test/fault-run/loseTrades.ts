import { setFaults } from '../startStores';
import { expectSettled } from './expectSettled';
import { closeElsewhere } from './otherDevice';
import { type FaultRun, pause } from './startFaultRun';

/**
 * The broker closes positions while the line says nothing, and nobody trades after that: no push and no reply tells the
 * app to look again.
 */
export const loseTrades = async (run: FaultRun, seconds: number): Promise<void> => {
  const { app, faults, getLogin, pick } = run;
  const { positions } = app.portfolioStore;
  const lost = positions.slice(0, pick([1, positions.length, positions.length]));
  await setFaults({ silence: true });
  for (const position of lost) await closeElsewhere(`default:${getLogin()}`, position);
  await pause(seconds * 1000);
  await run.clearFaults();
  await expectSettled(run).catch((error) =>
    faults.push(
      `${lost.length} of ${positions.length} positions closed during ${seconds.toFixed(1)} s of silence: ${error.message}`,
    ),
  );
};

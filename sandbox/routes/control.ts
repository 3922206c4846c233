/*
 * Reports the state of the sandbox and lets tests order faults or clear them. Each change of the
 * faults is answered with those in force afterwards.
 */
import { readFaults } from '../Faults.ts';
import type { Routes } from './Routes.ts';

/** For developers and tests: what there is, and faults to order. */
export const control: Routes = (server, { world, sockets, faults, addresses }) => {
  server.get('/sandbox', () => {
    // The tree comes as pairs on two levels, which are turned into plain objects so that JSON
    // shows them by name.
    const tree = [...world.tree()].map(([category, subCategories]) => [
      category,
      Object.fromEntries(subCategories),
    ]);
    return {
      addresses,
      faults: faults.inForce,
      subscriptions: sockets.subscriptions,
      accountSubscriptions: sockets.accountSubscriptions,
      instruments: Object.fromEntries(tree),
    };
  });
  server.post('/sandbox/faults', (request, reply) => {
    const wanted = readFaults(request.body);
    if ('problems' in wanted) return reply.code(400).send({ message: wanted.problems.join('. ') });
    faults.set(wanted);
    // These act on the sockets at once. Garbage goes first, so that one order can send it and
    // still stall or drop the sockets afterwards.
    if (wanted.garbageFrame) sockets.sendGarbage();
    if (wanted.stallSockets) sockets.stall();
    if (wanted.dropSockets) sockets.drop();
    return reply.send(faults.inForce);
  });
  server.delete('/sandbox/faults', () => {
    faults.clear();
    return faults.inForce;
  });
};

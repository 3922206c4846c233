/*
 * Takes binary envelopes at one address, has answerCall work out the answer, and then delivers,
 * delays or loses it as the answer says. A caller who cannot be identified is not refused here but
 * passed on as undefined. WebSocket upgrades on the same server go to the sandbox's sockets.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { accountCalls } from '../connector/accountCalls.ts';
import { alertCalls } from '../connector/alertCalls.ts';
import { answerCall } from '../connector/answerCall.ts';
import { publicCalls } from '../connector/publicCalls.ts';
import { watchlistCalls } from '../connector/watchlistCalls.ts';
import type { Routes } from './Routes.ts';

const PROTOBUF = 'application/x-protobuf';

/**
 * Keyed by payloadType across all four lists; if two calls shared one, the later would replace the
 * earlier.
 */
const calls = new Map(
  [...publicCalls, ...accountCalls, ...watchlistCalls, ...alertCalls].map((call) => [call.payloadType, call]),
);

/** The trading connector: one address, one binary envelope each way. */
export const connector: Routes = (server, sandbox) => {
  // Fastify has no parser for this type and would refuse it by itself. This one hands the bytes on
  // untouched.
  server.addContentTypeParser(
    PROTOBUF,
    { parseAs: 'buffer' },
    async (_request: unknown, body: Buffer) => body,
  );
  server.post('/connector', async (request, reply) => {
    // A JSON body gets this far as well, since Fastify parses it by default, but it is no Buffer.
    if (!Buffer.isBuffer(request.body)) {
      return reply.code(415).send({ message: `Send one envelope as ${PROTOBUF}` });
    }
    const caller = sandbox.people.findByAuthorization(request.headers.authorization);
    const answer = await answerCall(calls, request.body, sandbox, caller);
    // The timer does not keep the process alive, so the sandbox can end while an answer is still
    // waiting.
    if (answer.lateMs) await pause(answer.lateMs, undefined, { ref: false });
    switch (answer.loss) {
      case '502':
        return reply.code(502).send({ message: 'Bad gateway' });
      case '504':
        return reply.code(504).send({ message: 'Gateway timeout' });
      case 'empty':
        return reply.type(PROTOBUF).send(new Uint8Array(0));
      // Taking the reply out of Fastify's hands without sending anything leaves the client waiting
      // on an open connection.
      case 'hang':
        return reply.hijack();
      case 'cut':
        // The client sees the connection break off. The hijack then keeps Fastify from answering
        // on the dead socket.
        request.socket.destroy();
        return reply.hijack();
      default:
        return reply.type(PROTOBUF).send(answer.reply);
    }
  });
  server.server.on('upgrade', (request, socket, head) => sandbox.sockets.upgrade(request, socket, head));
};

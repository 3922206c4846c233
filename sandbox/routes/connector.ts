import { accountCalls } from '../connector/accountCalls.ts';
import { answerCall } from '../connector/answerCall.ts';
import { publicCalls } from '../connector/publicCalls.ts';
import type { Routes } from './Routes.ts';

const PROTOBUF = 'application/x-protobuf';

const calls = new Map([...publicCalls, ...accountCalls].map((call) => [call.payloadType, call]));

/** The trading connector: one address, one binary envelope each way. */
export const connector: Routes = (server, sandbox) => {
  server.addContentTypeParser(
    PROTOBUF,
    { parseAs: 'buffer' },
    async (_request: unknown, body: Buffer) => body,
  );
  server.post('/connector', (request, reply) => {
    if (!Buffer.isBuffer(request.body)) {
      return reply.code(415).send({ message: `Send one envelope as ${PROTOBUF}` });
    }
    const caller = sandbox.people.findByAuthorization(request.headers.authorization);
    return reply.type(PROTOBUF).send(answerCall(calls, request.body, sandbox, caller));
  });
  server.server.on('upgrade', (request, socket, head) => sandbox.sockets.upgrade(request, socket, head));
};

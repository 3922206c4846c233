/*
 * Feeds takeEarlyReply a mocked early answer and checks, by payload type alone, which bodies come
 * through as a reply and which end as undefined.
 */
import { expect, it, vi } from 'vitest';
import { takeEarlyAnswer } from '#/platform/connection/takeEarlyAnswer';
import { ProtoOrvoMessage, ProtoOrvoPayloadType } from '#/protocol/generated/envelope';
import { takeEarlyReply } from './takeEarlyReply';

vi.mock('#/platform/connection/takeEarlyAnswer');

const { PAYLOAD_TYPE_SYMBOL_TREE_REQ, PAYLOAD_TYPE_SYMBOL_TREE_RES, PAYLOAD_TYPE_ERROR_RES } =
  ProtoOrvoPayloadType;

const envelope = (payloadType: ProtoOrvoPayloadType) =>
  new Uint8Array(ProtoOrvoMessage.encode(ProtoOrvoMessage.create({ payloadType })).finish());

const TREE = envelope(PAYLOAD_TYPE_SYMBOL_TREE_RES);

it.each([
  ['a reply to a guest', TREE, undefined, PAYLOAD_TYPE_SYMBOL_TREE_RES],
  ['nothing to a call with a token', TREE, 'Bearer token', undefined],
  ['no refusal', envelope(PAYLOAD_TYPE_ERROR_RES), undefined, undefined],
  ['no empty answer', '', undefined, undefined],
  ['no page of a proxy', '<html>', undefined, undefined],
])('hands on %s', async (_, body, Authorization, expected) => {
  // The row with a token gets a valid body as well, so only the check of the headers can turn it
  // down.
  vi.mocked(takeEarlyAnswer).mockResolvedValue(new Response(body));
  // A call with a token gets plain undefined and the others a promise; `await` takes both.
  const reply = await takeEarlyReply(
    { address: 'http://connector.test', headers: { Authorization } },
    ProtoOrvoMessage.create({ payloadType: PAYLOAD_TYPE_SYMBOL_TREE_REQ }),
  );
  expect(reply?.payloadType).toBe(expected);
});

/*
 * Runs a real client against a local test connector and checks which connections reach monitoring,
 * and with which address. The context and the reporter are attached through one listener, and the
 * flag is switched between the first connection and its loss.
 */
import { expect, it, vi } from 'vitest';
import { startTestConnector } from '../../../test/doubles/startTestConnector';
import { WebsocketClient } from './WebsocketClient';
import { WebsocketConnectorConnectionReporter } from './WebsocketConnectorConnectionReporter';
import { WebsocketConnectorConnectionsListener } from './WebsocketConnectorConnectionsListener';
import { WebsocketConnectorContext } from './WebsocketConnectorContext';

it('tells monitoring of each connection while the flag is on, with the address of the moment', async () => {
  const { wsUrl, connections } = await startTestConnector();
  const client = new WebsocketClient('ws://before.test', { appVersionCode: '1', reconnect: false });
  const networkStore = { connectorWebSocketClient: client };
  const flag = { payload: false };
  const context = new WebsocketConnectorContext({ networkStore });
  // Returns the context as it stands during the call, so the results also prove that the context,
  // listed first, was updated before the reporter ran.
  const trackInfo = vi.fn((message: string, attributes: object) => [message, attributes, context.context]);
  const reporter = new WebsocketConnectorConnectionReporter(
    { featureFlagsStore: { get: () => flag } },
    { reporter: { trackInfo } },
  );
  const { initializer } = new WebsocketConnectorConnectionsListener(
    { networkStore },
    { listeners: [context, reporter] },
  );
  await initializer.start();
  expect(context.context).toEqual({ address: 'ws://before.test' });

  client.connect({ address: wsUrl });
  await expect.poll(() => client.state).toBe('connected');
  expect(trackInfo).not.toHaveBeenCalled();
  flag.payload = true;
  // Ends the connection without a closing handshake, which the client sees as code 1006 with an
  // empty reason.
  connections[0]?.socket.terminate();
  await expect.poll(() => client.state).toBe('disconnected');
  // With reconnect off the client stays down until asked; without options it keeps the address it
  // moved to.
  client.connect();
  await expect.poll(() => client.state).toBe('connected');
  reporter.onDisconnect({ address: wsUrl });
  // Detaches the listeners first, so the disconnect that follows must add no fourth record.
  initializer.clear();
  client.disconnect();
  await expect.poll(() => client.state).toBe('disconnected');

  const address = wsUrl;
  expect(trackInfo.mock.results.map(({ value }) => value)).toEqual([
    ['Websocket Disconnected', { address, code: 1006, reason: '' }, { address }],
    ['Websocket Connected', { address }, { address }],
    ['Websocket Disconnected', { address, code: 'UNKNOWN_CODE', reason: 'UNKNOWN_REASON' }, { address }],
  ]);
});

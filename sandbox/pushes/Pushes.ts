import { randomUUID } from 'node:crypto';
import { PassThrough } from 'node:stream';
import type { Person } from '../people/Person.ts';

export type PushMessage = { title: string; body: string; data: Readonly<Record<string, string>> };

type Device = { owner?: Person; locale: string };

/** Devices that want notifications, and the streams on which browsers wait for them. What is missed is gone. */
export class Pushes {
  private readonly devices = new Map<string, Device>();
  private readonly streams = new Map<PassThrough, string>();

  /** The latest word holds: after a log-out a device belongs to nobody. */
  register(token: string, device: Device): void {
    this.devices.set(token, device);
  }

  setLocale(owner: Person, locale: string): void {
    for (const device of this.devices.values()) if (device.owner === owner) device.locale = locale;
  }

  /** Whether somebody listens now is told too. */
  list(): { token: string; user?: string; locale: string; isListening: boolean }[] {
    const listening = new Set(this.streams.values());
    return [...this.devices].map(([token, { owner, locale }]) => ({
      token,
      user: owner?.email,
      locale,
      isListening: listening.has(token),
    }));
  }

  open(token: string): PassThrough {
    const stream = new PassThrough();
    this.streams.set(stream, token);
    stream.on('close', () => this.streams.delete(stream));
    // The browser calls the stream open with its first bytes.
    stream.write(':\n\n');
    return stream;
  }

  /** To all devices, or to those of one person. Gives the number of streams that it went out on. */
  send(message: PushMessage, owner?: Person): number {
    const event = `data: ${JSON.stringify({ id: randomUUID(), ...message })}\n\n`;
    const reached = [...this.streams].filter(([, token]) => {
      const device = this.devices.get(token);
      return device && (!owner || device.owner === owner);
    });
    for (const [stream] of reached) stream.write(event);
    return reached.length;
  }
}

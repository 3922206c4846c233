import { parseArgs } from 'node:util';
import type { Device } from '../test/phone/Device.ts';
import { startPhone } from '../test/phone/startPhone.ts';
import type { Platform } from '../test/phone/View.ts';
import { buildPhones } from './buildPhones.ts';
import { servePhone } from './phone/servePhone.ts';
import { runBesideSandbox } from './runBesideSandbox.ts';

const USAGE = 'npm run phone -- [ios] [new] [dark] [ar] [--width 320] [--text 1.3] [--user ann]';

type Phone = { platform: Platform; opensAccount: boolean; user?: string; device: Partial<Device> };

/** What the words of the command ask for. */
const readPhone = (): Phone => {
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: { width: { type: 'string' }, text: { type: 'string' }, user: { type: 'string' } },
  });
  const { width = 390, text = 1, user } = values;
  const device: Partial<Device> = { width: Number(width), fontScale: Number(text) };
  const phone: Phone = { platform: 'android', opensAccount: false, user, device };
  for (const word of positionals) {
    if (word === 'ios' || word === 'android') phone.platform = word;
    else if (word === 'new') phone.opensAccount = true;
    else if (word === 'dark') device.isDark = true;
    else if (/^[a-z]{2}(-[A-Z]{2})?$/.test(word)) {
      // A phone that has to turn round first starts the app a second time, without the log-in.
      const isRTL = word.startsWith('ar');
      Object.assign(device, { language: word, isRTL, isRTLWanted: isRTL });
    } else throw new Error(`"${word}" means nothing here`);
  }
  if (!(device.width! > 0 && device.fontScale! > 0)) throw new Error('Width and text are numbers above 0');
  return phone;
};

let phone: Phone;
try {
  phone = readPhone();
} catch (error) {
  console.error(`${(error as Error).message}\n${USAGE}`);
  process.exit(1);
}

await runBesideSandbox(
  'npm run phone',
  async ({ port, sandbox, flags }) => {
    await buildPhones();
    await servePhone(await startPhone({ ...phone, sandbox, screens: flags, coachMarks: true }), port);
  },
  (port) => `
  The phone:           http://localhost:${port}`,
);

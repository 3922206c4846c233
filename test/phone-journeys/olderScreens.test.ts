/*
 * Covers the app's older screens, which `OLDER` turns on for both tests: the sign-in on a browser
 * page, a page shown within the app, and the layout on a narrow phone. Positions are compared as
 * frames on the screen, so each control must be drawn before it is measured.
 */
import { expect, test } from 'vitest';
import { findFrame } from '../phone/findFrame.ts';
import { startPhone } from '../phone/startPhone.ts';
import { drawnProps } from '../phone/View.ts';

const OLDER = { screens: 'production', world: { flags: 'production' } } as const;

test('a guest of the older screens signs in on a page over the app, and reads another one within it', async () => {
  const phone = await startPhone({ ...OLDER, device: { notifications: 'granted' } });
  await phone.press('Log in');
  const { url, close } = await phone.seePage();
  const { origin, pathname, searchParams } = new URL(url);
  // Sends the page's form without a browser and hands on the parameters from its address. The
  // redirect is not followed, because its target is the link that closes the page and brings the
  // app its answer.
  const answer = await fetch(`${origin}${pathname}`, {
    method: 'POST',
    body: new URLSearchParams([...searchParams, ['username', 'ann@sandbox.test'], ['password', 'sandbox']]),
    redirect: 'manual',
  });
  close(answer.headers.get('location')!);

  await phone.press('homeScreen.appBar.profileButton');
  await phone.press('Settings');
  await phone.press('Open source licenses');
  const page = await phone.seeWebView();
  await expect.poll(() => page.innerText('body')).toContain('MIT');
  await phone.stop();
});

test('on a small phone a switch is level with its label, and a field that is typed in is in sight', async () => {
  const phone = await startPhone({ ...OLDER, user: 'ann', device: { notifications: 'granted', width: 320 } });
  // Several views can match one name, and the last of them is used.
  const find = (id: string) => phone.findAll(id).at(-1)!;
  const place = (id: string) => findFrame(find(id).view);
  const getMiddle = (id: string) => place(id).y + place(id).height / 2;

  await phone.press('homeScreen.appBar.profileButton');
  await phone.press('Settings');
  const lock = 'tradingSettingsScreen.options.biometricsSettings';
  await phone.locate(`${lock}.switch`);
  // With zero decimals the two middles may differ by less than half a unit.
  expect(getMiddle(`${lock}.switch`)).toBeCloseTo(getMiddle(`${lock}.title`), 0);
  const isOn = () => {
    const { value, on } = drawnProps(find(`${lock}.switch`));
    // The state is in one of two props. `??` passes over a missing value but keeps `false`, which
    // `||` would skip.
    return value ?? on;
  };
  // The first press must not count, as the person is not recognised. If it did, the second would
  // switch the lock on again, and the poll would never see `false`.
  phone.device.isRecognised = false;
  await phone.press(`${lock}.switch`);
  phone.device.isRecognised = true;
  await phone.press(`${lock}.switch`);
  await expect.poll(isOn).toBe(false);

  phone.openLink('zelvarin://Instrument?symbolId=EURUSD');
  await phone.press('chart.options.indicators.button');
  await phone.press('chart.options.indicators.row.Bollinger Bands.icon');
  const field = 'Standard Deviations.inputView';
  await phone.type(field, '3');
  const isInSight = () => {
    const { y, height } = place(field);
    const area = place('tradingScreen.chartIndicators.settings.container');
    // The whole field must lie within the area. In one from 100 to 400, a field 40 high at 350
    // ends at 390 and is in sight, but at 370 it ends at 410 and is not.
    return y >= area.y && y + height <= area.y + area.height;
  };
  await expect.poll(isInSight).toBe(true);
  await phone.press('Save.button');
  await phone.see('Settings saved');
  await phone.stop();
});

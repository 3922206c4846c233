import { readFileSync } from 'node:fs';
import { type Context, createContext, runInContext, Script } from 'node:vm';
import { rolldown } from 'rolldown';
import { findPhoneBundle } from '../../scripts/buildPhones.ts';
import type { Engine, Host } from './Host.ts';
import type { Platform } from './View.ts';

/** What the native side offers to JavaScript, as one script. */
const bundleNativeSide = async (): Promise<Script> => {
  const build = await rolldown({ input: new URL('engine/main.ts', import.meta.url).pathname });
  try {
    const { output } = await build.generate({ format: 'iife' });
    return new Script(output[0].code, { filename: 'native.js' });
  } finally {
    await build.close();
  }
};

let nativeSide: Promise<Script> | undefined;
const apps = new Map<string, Script>();

const readApp = (platform: Platform): Script => {
  const file = findPhoneBundle(platform);
  const app = apps.get(file) ?? new Script(readFileSync(file, 'utf8'), { filename: `${platform}.js` });
  apps.set(file, app);
  return app;
};

/** An engine of the phone with the app loaded in it. */
export const startEngine = async (makeHost: (context: Context) => Host): Promise<Engine> => {
  nativeSide ??= bundleNativeSide();
  const script = await nativeSide;
  const context = createContext({});
  // The phones' engine has none, and React would call it for every element.
  runInContext('delete console.createTask', context);
  const host = makeHost(context);
  const scope = context as { phoneHost?: Host; phoneEngine?: Engine };
  scope.phoneHost = host;
  script.runInContext(context);
  const engine = scope.phoneEngine!;
  delete scope.phoneEngine;
  engine.guard(() => readApp(host.device.platform).runInContext(context));
  return engine;
};

import { guard } from './guard.ts';
import { copy } from './host.ts';

type Emitter = { emit(name: string, ...values: unknown[]): void };

/** What React Native lets the native side call, each made when it is first needed. */
const callable: Record<string, () => unknown> = {};

Object.assign(globalThis, {
  RN$registerCallableModule: (name: string, make: () => unknown) => {
    callable[name] = make;
  },
});

export const call = <Module>(name: string): Module => callable[name]!() as Module;

export const emit = (name: string, ...values: unknown[]): void => {
  guard(() => call<Emitter>('RCTDeviceEventEmitter').emit(name, ...values.map(copy)));
};

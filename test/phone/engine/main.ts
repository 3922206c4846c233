/**
 * Runs inside the phone's engine, before the app: what the native side of React Native and of the libraries
 * offers to JavaScript there.
 */
import type { Engine } from '../Host.ts';
import { reportRejection } from './globals.ts';
import './turboModules.ts';
import { call, emit } from './emit.ts';
import { emitExpo } from './expo.ts';
import { guard } from './guard.ts';
import { getDimensions } from './modules/screen.ts';
import { dispatch, findView, roots } from './renderer.ts';

type Registry = { runApplication(name: string, parameters: object): void };

const ROOT_TAG = 11;

const engine: Engine = {
  roots,
  findView,
  emit,
  dispatch,
  emitExpo,
  guard,
  reportRejection,
  tellSize: () => emit('didUpdateDimensions', getDimensions()),
  runApp: () => {
    guard(() => {
      const { RN$AppRegistry } = globalThis as { RN$AppRegistry?: Registry };
      const registry = RN$AppRegistry ?? call<Registry>('AppRegistry');
      registry.runApplication('main', { rootTag: ROOT_TAG, initialProps: {}, fabric: true });
    });
  },
};

Object.assign(globalThis, { phoneEngine: engine });

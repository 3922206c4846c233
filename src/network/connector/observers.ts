import { logger } from '#/logging/logger';

export type Observer<Value> = (value: Value) => void;

/** The functions that one event reaches, in the order in which they were attached. */
export type ObserverList<Value> = Observer<Value>[];

export const attach = <Value>(observers: ObserverList<Value>, observer: Observer<Value>): void => {
  observers.push(observer);
};

export const detach = <Value>(observers: ObserverList<Value>, observer: Observer<Value>): void => {
  const index = observers.indexOf(observer);
  if (index >= 0) observers.splice(index, 1);
};

/** Observers may detach themselves meanwhile; one that fails does not keep the value from the others. */
export const notify = <Value>(observers: ObserverList<Value>, value: Value): void => {
  for (const observer of [...observers]) {
    try {
      observer(value);
    } catch (error) {
      logger.error('[notify] An observer failed', error);
    }
  }
};

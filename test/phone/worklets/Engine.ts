import vm from 'node:vm';

/** The global object of an engine, with what the libraries have put there. */
export type Engine = typeof globalThis & {
  /** Makes a worklet of its parts. */
  __valueUnpacker: (parts: object, kind: 'Worklet') => (...args: unknown[]) => unknown;
  /** Stands for a function of the other engine. It throws when it is called. */
  __remoteFunctionUnpacker: (name: string | undefined) => object;
  __synchronizableUnpacker: (ref: object, isFixed: boolean) => object;
  __shareableHostUnpacker: (initial: unknown, decorate: unknown) => object;
  __shareableGuestUnpacker: (hostId: number, ref: object, decorate: unknown) => object;
  __customSerializableUnpacker: (data: unknown, typeId: number) => unknown;
  __customSerializationRegistry: object[];
};

export const readEngine = (context: vm.Context): Engine => vm.runInContext('globalThis', context);

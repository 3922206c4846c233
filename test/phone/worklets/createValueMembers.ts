/*
 * Makes references that one engine can hand to the other. Behind each stands a copy: a function
 * that gives the value for the engine it is called with. Containers take references to their
 * parts, not the parts themselves. Most values are built for the engine that reads them, but a
 * shareable keeps one value on the UI thread, and a synchronizable keeps a cell in `copies.cells`
 * that can be written again.
 */
import type { Copies, Copy } from './Copies.ts';
import type { UIThread } from './createUIThread.ts';
import type { Engine } from './Engine.ts';

/** What an engine calls to have its values copied. The names are those of react-native-worklets. */
export const createValueMembers = (engine: Engine, copies: Copies, ui: UIThread) => {
  const wrap = (copy: Copy) => copies.wrap(engine, copy);
  // Primitives belong to no engine, so the same value serves both.
  const wrapSame = (value?: unknown) => wrap(() => value);
  // Cells are found by the copy and not by the reference, because each engine holds a reference of
  // its own to the same copy.
  const readCell = (ref: object) => copies.cells.get(copies.read(ref))!(engine);
  // Takes a reference as the new value. The whole cell is replaced, and a later read builds from
  // the new copy.
  const writeCell = (ref: object, value: unknown) => {
    copies.cells.set(copies.read(ref), copies.read(value));
  };

  return {
    createSerializableString: wrapSame,
    createSerializableNumber: wrapSame,
    createSerializableBoolean: wrapSame,
    createSerializableBigInt: wrapSame,
    createSerializableNull: () => wrapSame(null),
    createSerializableUndefined: () => wrapSame(),
    createSerializableArray: (refs: unknown[], isKept?: boolean) => wrap(copies.readArray(refs, isKept)),
    createSerializableObject: (refs: object, isKept?: boolean, source?: object) =>
      wrap(copies.readObject(refs, isKept, source)),
    createSerializableMap: (keys: unknown[], values: unknown[]) => {
      const [readKeys, readValues] = [copies.readArray(keys), copies.readArray(values)];
      // Keys and values pair by position: keys a, b with values 1, 2 give a → 1 and b → 2. The
      // reader's own `Map` makes `instanceof` hold there.
      return wrap((to) => {
        const found = readValues(to);
        return new to.Map(readKeys(to).map((key, index) => [key, found[index]]));
      });
    },
    createSerializableSet: (refs: unknown[]) => {
      const read = copies.readArray(refs);
      return wrap((to) => new to.Set(read(to)));
    },
    createSerializableRegExp: (pattern: string, flags: string) => wrap((to) => new to.RegExp(pattern, flags)),
    createSerializableError: (name: string, message: string, stack = '') =>
      wrap((to) => Object.assign(new to.Error(message), { name, stack })),
    createSerializableWorklet: (refs: object, isKept?: boolean) => wrap(copies.readWorklet(refs, isKept)),
    // Wraps the copy that is there already. A new one would have no cell.
    createSerializableSynchronizable: (ref: object) => wrap(copies.read(ref)),
    createSerializableNonWorkletFunction: (run: object, name?: string) =>
      wrap(copies.readFunction(engine, run, name)),
    /** The way back from the UI thread: a worklet, or an object that may be a view. */
    createSerializableLEGACY: (refs: object, source?: object) =>
      wrap('__workletHash' in refs ? copies.readWorklet(refs) : copies.readObject(refs, false, source)),

    // Phones free what nobody holds any more, and here it lasts as long as the phone.
    makeWeakSerializableRef: (ref: object) => ref,
    derefWeakSerializableRef: (ref: object) => ref,

    createCustomSerializable: (data: object, typeId: number) => {
      const read = copies.read(data);
      return wrap((to) => to.__customSerializableUnpacker(read(to), typeId));
    },
    registerCustomSerializable: (determine: object, pack: object, unpack: object, typeId: number) => {
      const worklets = { determine, pack, unpack };
      // A second registration with the same `typeId` replaces the first.
      ui.engine.__customSerializationRegistry[typeId] = copies.readObject(worklets)(ui.engine) as object;
    },

    /** A value that lives on the UI thread. */
    createShareable: (hostId: number, initial: object, isNow: boolean, forHost: object, forGuest: object) => {
      const [read, decorateHost, decorateGuest] = [initial, forHost, forGuest].map((ref) => copies.read(ref));
      // Stays empty until the UI thread first reads the shareable.
      let value: object | undefined;
      const copy: Copy = (to) => {
        if (to !== ui.engine) {
          // Any other engine gets only a guest, which holds the id and a reference back to this
          // copy. Making it does not make the value.
          return to.__shareableGuestUnpacker(hostId, copies.wrap(to, copy), decorateGuest!(to));
        }
        // Made once, so all worklets that read the shareable share one object and see each other's
        // changes.
        value ??= to.__shareableHostUnpacker(read!(to), decorateHost!(to));
        return value;
      };
      if (isNow) ui.run(() => copy(ui.engine));
      return wrap(copy);
    },
    /** A value that both engines read and write. */
    createSynchronizable: (value: unknown, isFixed: boolean) => {
      // The object carries a reference to its own copy, not the value. The value is looked up in
      // the cell at each read.
      const copy: Copy = (to) => to.__synchronizableUnpacker(copies.wrap(to, copy), isFixed);
      copies.cells.set(copy, copies.read(value));
      return wrap(copy);
    },
    synchronizableGetDirty: readCell,
    synchronizableGetBlocking: readCell,
    synchronizableSetDirty: writeCell,
    synchronizableSetBlocking: writeCell,
    // Here the engines take turns.
    synchronizableLock: () => undefined,
    synchronizableUnlock: () => undefined,
  };
};

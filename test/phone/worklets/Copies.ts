import type { ShadowNode } from '../View.ts';
import type { Engine } from './Engine.ts';

/** Makes a value anew in the engine that asks for it. */
export type Copy = (engine: Engine) => unknown;

/** Nothing of it can be seen from the app, so that the libraries do not copy what is in it. */
const isNode = (value: object): value is ShadowNode =>
  Object.getOwnPropertyDescriptor(value, 'view')?.enumerable === false;

/** Keeps the value that it has made for an engine, where the libraries rely on getting the same one again. */
const keep = (copy: Copy): Copy => {
  const made = new Map<Engine, unknown>();
  return (engine) => {
    if (!made.has(engine)) made.set(engine, copy(engine));
    return made.get(engine);
  };
};

/**
 * The values on their way between the engines. In the engines, an object without content stands for each of them, as
 * in the libraries' C++.
 */
export class Copies {
  /** What the values are now that both engines read and write. */
  readonly cells = new WeakMap<Copy, Copy>();
  private readonly copies = new WeakMap<object, Copy>();
  private readonly nodes = new WeakMap<object, ShadowNode>();

  /** Gives an engine what stands for the copy. */
  wrap(engine: Engine, copy: Copy): object {
    const ref = Object.assign(new engine.Object(), { __serializableRef: true });
    this.copies.set(ref, copy);
    return ref;
  }

  /** What was wrapped. Numbers, booleans, `undefined` and the phone’s own functions come as they are. */
  read(ref: unknown): Copy {
    if (!isObject(ref) || ref instanceof Function) return () => ref;
    const copy = this.copies.get(ref);
    if (!copy) throw new Error('The app has handed over what is no copy.');
    return copy;
  }

  readArray(refs: Iterable<unknown>, isKept = false): (engine: Engine) => unknown[] {
    const parts = Array.from(refs, (ref) => this.read(ref));
    const copy = (engine: Engine) => {
      const array = new engine.Array();
      for (const part of parts) array.push(part(engine));
      return array;
    };
    return isKept ? (keep(copy) as typeof copy) : copy;
  }

  /** The source may be a view, and so is its copy then. */
  readObject(refs: object, isKept = false, source?: object): Copy {
    const parts = Object.entries(refs).map(([key, ref]) => [key, this.read(ref)] as const);
    const node = this.findNode(source);
    const copy: Copy = (engine) => {
      const object = new engine.Object();
      for (const [key, part] of parts) Reflect.set(object, key, part(engine));
      if (node) this.nodes.set(object, node);
      return object;
    };
    return isKept ? keep(copy) : copy;
  }

  readWorklet(refs: object, isKept = false): Copy {
    const parts = this.readObject(refs);
    const copy: Copy = (engine) => engine.__valueUnpacker(parts(engine) as object, 'Worklet');
    return isKept ? keep(copy) : copy;
  }

  /** An ordinary function runs only where it comes from. Those of the phone itself run anywhere. */
  readFunction(owner: Engine, run: object, name?: string): Copy {
    if (run instanceof Function) return () => run;
    const copy: Copy = (engine) => {
      if (engine === owner) return run;
      const guard = engine.__remoteFunctionUnpacker(name);
      this.copies.set(guard, copy);
      return guard;
    };
    return copy;
  }

  findNode(value: unknown): ShadowNode | undefined {
    if (!isObject(value)) return undefined;
    return this.nodes.get(value) ?? (isNode(value) ? value : undefined);
  }
}

const isObject = (value: unknown): value is object =>
  (typeof value === 'object' && value !== null) || typeof value === 'function';

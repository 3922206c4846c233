import type { ReactElement, ReactNode } from 'react';

type Callable<Parameters extends unknown[], Result> = (...parameters: Parameters) => Result;
type Newable<Parameters extends unknown[], Result> = new (...parameters: Parameters) => Result;
type Primitive = string | number | boolean | bigint | symbol | null | undefined;

/** Far enough for a method of what an exported function gives back. */
type Levels = [1, 1, 1, 1];

/**
 * What the callers of a module may count on. Private members are no part of it. Methods become plain functions,
 * because the compiler lets a method pass that accepts less than it should.
 */
export type Contract<Base, Left = Levels> = Left extends [1, ...infer Rest]
  ? Base extends Primitive | readonly unknown[]
    ? Base
    : Base extends Callable<infer Parameters, infer Result>
      ? Callable<Parameters, Result extends ReactElement ? ReactNode : Contract<Result, Rest>>
      : Base extends Newable<infer Parameters, infer Result>
        ? Newable<Parameters, Contract<Result, Rest>>
        : Base extends Promise<infer Result>
          ? Promise<Contract<Result, Left>>
          : Base extends object
            ? { [Name in keyof Base]: Contract<Base[Name], Rest> }
            : Base
  : Base;

type ParametersOf<Member> =
  Member extends Callable<infer Parameters, unknown>
    ? Parameters
    : Member extends Newable<infer Parameters, unknown>
      ? Parameters
      : [];

type FieldsOf<Value> = Value extends Primitive ? never : keyof Value & string;

type StrayFields<Base extends unknown[], Variant extends unknown[]> =
  Required<Variant> extends [infer Taken, ...infer MoreTaken]
    ? Required<Base> extends [infer Given, ...infer MoreGiven]
      ? Exclude<FieldsOf<Taken>, FieldsOf<Given>> | StrayFields<MoreGiven, MoreTaken>
      : never
    : never;

/**
 * The props and options that a variant reads and that no caller can give. An optional one that was renamed keeps
 * the `Contract`, and is found here.
 */
export type StrayProps<Base, Variant, Left = [1, 1]> = Left extends [1, ...infer Rest]
  ? {
      [Name in keyof Base & keyof Variant & string]:
        | `${Name}({ ${StrayFields<ParametersOf<Base[Name]>, ParametersOf<Variant[Name]>>} })`
        | (Base[Name] extends Primitive ? never : `${Name}.${StrayProps<Base[Name], Variant[Name], Rest>}`);
    }[keyof Base & keyof Variant & string]
  : never;

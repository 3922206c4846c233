import { actionBound, computed, makeObservable, observable } from 'mobx';

type ValueStoreOptions<Value> = {
  name?: string;
  /** The message to show for an unacceptable value. */
  validate?: (value: Value) => string | undefined;
  /** Turns an entry into the value to keep; giving back `previous` refuses it. */
  mapSet?: (next: Value, previous: Value) => Value;
};

/** The value of one input. */
export class ValueStore<Value extends string | number> {
  value: Value;
  readonly name: string | undefined;

  private readonly initialValue: Value;
  private readonly options: ValueStoreOptions<Value>;

  constructor(initialValue: Value, options: ValueStoreOptions<Value> = {}) {
    this.value = initialValue;
    this.initialValue = initialValue;
    this.name = options.name;
    this.options = options;
    makeObservable(this, { value: observable, error: computed, setValue: actionBound, reset: actionBound });
  }

  get error(): string | undefined {
    return this.options.validate?.(this.value);
  }

  setValue(next: Value): void {
    this.value = this.options.mapSet ? this.options.mapSet(next, this.value) : next;
  }

  reset(): void {
    this.value = this.initialValue;
  }
}

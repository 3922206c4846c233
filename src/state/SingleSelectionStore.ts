/*
 * Holds one selected value, observed as a whole and not inside; `setSelected` keeps its instance
 * when passed on as a callback.
 */
import { action, makeObservable, observableRef } from 'mobx';

/** One of several, as of tabs. */
export class SingleSelectionStore<Value> {
  selected: Value;

  constructor(selected: Value) {
    this.selected = selected;
    makeObservable(this, { selected: observableRef, setSelected: action });
  }

  readonly setSelected = (value: Value): void => {
    this.selected = value;
  };
}

/*
 * Keeps a snapshot of a form's state and compares it shallowly with one computed on demand, so a
 * field that is put back to its first value counts as unchanged.
 */
import { computed, makeObservable } from 'mobx';
import { areEqualShallow } from '#/state/equality';

/** Tells whether a form differs from how it began. */
export class InitialStore<State extends object> {
  readonly initialState: State;
  private readonly computeNextState: () => State;

  constructor({ initialState, computeNextState }: { initialState: State; computeNextState: () => State }) {
    this.initialState = initialState;
    this.computeNextState = computeNextState;
    makeObservable(this, { isHasChanged: computed });
  }

  get isHasChanged(): boolean {
    return !areEqualShallow(this.initialState, this.computeNextState());
  }
}

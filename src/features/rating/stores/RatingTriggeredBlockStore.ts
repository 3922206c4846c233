/*
 * Blocks further questions for 30 days from the moment one was triggered, by handing the storage,
 * the reason and the period to a timed block.
 */
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import type { RatingEventState } from '../logic/RatingEvent';
import { TimedBlock } from './TimedBlock';

/**
 * 2,592,000,000 milliseconds.
 */
const MONTH_MS = 30 * 24 * 3_600_000;

/** Whoever was asked on this device is left in peace for a month. */
export class RatingTriggeredBlockStore {
  private readonly block: TimedBlock;

  constructor({ storage }: { storage: PersistStorage<number> }) {
    this.block = new TimedBlock({ storage, reason: 'rating_already_triggered', periodMs: MONTH_MS });
  }

  readonly initializer = new InitializerStore(() => this.block.retrieve(), {
    name: 'RatingTriggeredBlockStore',
  });

  get state(): RatingEventState {
    return this.block.state;
  }

  /**
   * An arrow function keeps its object when it is passed on as a callback.
   */
  readonly onRatingTriggered = (): void => this.block.block();
}

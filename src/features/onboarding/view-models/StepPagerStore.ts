import { actionBound, makeObservable, observable } from 'mobx';

/** Which question of a step is on show. */
export class StepPagerStore {
  currentPage = 0;

  constructor() {
    makeObservable(this, {
      currentPage: observable,
      clampCurrentPage: actionBound,
      show: actionBound,
      onBack: actionBound,
    });
  }

  /** The answers decide how many questions there are. */
  clampCurrentPage(count: number): void {
    this.currentPage = Math.max(0, Math.min(this.currentPage, count - 1));
  }

  show(page: number): void {
    this.currentPage = page;
  }

  /** False on the first page. */
  onBack(): boolean {
    if (this.currentPage === 0) return false;
    this.currentPage -= 1;
    return true;
  }
}

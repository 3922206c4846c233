import { actionBound, makeObservable, observable } from 'mobx';

/** The room that the bar takes at the bottom of the tab in front. */
export class AccountSummaryBarLayoutViewModel {
  height = 0;

  constructor() {
    makeObservable(this, { height: observable, onLayout: actionBound });
  }

  onLayout(height: number): void {
    this.height = height;
  }
}

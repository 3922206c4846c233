/*
 * Holds the tick by which the user accepts the terms and risks, and passes a confirmation on to
 * the host.
 */
import { actionBound, makeObservable, observable } from 'mobx';

/** The user's consent to trading without a confirmation. */
export class OneTapTradingModalViewModel {
  termsAndRisksAccepted = false;

  private readonly onSuccess: () => void;

  constructor({ onSuccess }: { onSuccess: () => void }) {
    this.onSuccess = onSuccess;
    makeObservable(this, { termsAndRisksAccepted: observable, onTermsAndRisksPress: actionBound });
  }

  get confirmButtonEnabled(): boolean {
    return this.termsAndRisksAccepted;
  }

  onTermsAndRisksPress(): void {
    this.termsAndRisksAccepted = !this.termsAndRisksAccepted;
  }

  /**
   * The tick is not checked here, so the button has to honour confirmButtonEnabled.
   */
  readonly onConfirmPress = (): void => this.onSuccess();
}

import { actionBound, makeObservable, observable } from 'mobx';
import type { AccountKind } from '../stores/TradingAccountOpener';
import {
  type NewTradingAccountDependencies,
  NewTradingAccountFormViewModel,
} from './NewTradingAccountFormViewModel';

/** The window in which a further account is opened. It stays until that is decided. */
export class AddTradingAccountModalViewModel {
  isOpen = false;
  readonly form: NewTradingAccountFormViewModel;

  constructor(dependencies: NewTradingAccountDependencies) {
    makeObservable(this, { isOpen: observable, onOpenWithMode: actionBound, onClose: actionBound });
    this.form = new NewTradingAccountFormViewModel(dependencies, { onSubmit: this.onClose });
  }

  get isCreating(): boolean {
    return this.form.isSubmitting;
  }

  /** Without a kind, the user begins with a live account if there may be one. */
  onOpenWithMode(mode?: AccountKind): void {
    if (this.isCreating) return;
    this.form.onShow(mode);
    this.isOpen = true;
  }

  onClose(): void {
    if (!this.isCreating) this.isOpen = false;
  }
}

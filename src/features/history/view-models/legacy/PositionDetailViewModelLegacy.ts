import { getLicence } from '#/features/client-area/logic/licence';
import { PositionDetailViewModel } from '../PositionDetailViewModel';

/** Where no account names its licence, the older screens go by the phone's place, and the older portfolio with them. */
export class PositionDetailViewModelLegacy extends PositionDetailViewModel {
  protected override get isBafin(): boolean {
    return getLicence(this.stores.tradingAccountsStore.tradingAccounts) === 'bafin';
  }
}

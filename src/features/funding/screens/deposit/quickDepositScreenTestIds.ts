/*
 * Names the elements of the deposit screen once, so that views and tests use the same ids.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

export const quickDepositScreenTestIds = buildTestIds('quickDepositScreen', {
  closeButton: true,
  availableBalance: true,
  amountInput: true,
  amountError: true,
  fundingMethodChip: true,
  fundingMethodModal: true,
  fee: true,
  total: true,
  arrival: true,
  confirmButton: true,
});

/*
 * Decides whether the active account gets a margin warning and of which kind, leaving the limits
 * to the logic functions and the drawing to `MarginLevelWarningCard`.
 */
import { observer } from 'mobx-react-lite';
import { useGetAccountMarginLevel } from '../../hooks/useGetAccountMarginLevel';
import { isMarginCallWarning, showMarginLevelWarningCard } from '../../logic/marginLevelWarning';
import { accountSummaryBarTestIds } from '../bar/accountSummaryBarTestIds';
import { MarginLevelWarningCard } from './MarginLevelWarningCard';

/** The warning that the active account's margin level calls for, if any. */
export const AccountMarginLevelWarningCard = observer(({ closeModal }: { closeModal: () => void }) => {
  const { marginLevel, marginLevels } = useGetAccountMarginLevel();
  // The level is compared with undefined because 0 is a real level, which a plain truth test would
  // drop before the check below.
  if (marginLevel === undefined || !marginLevels) return null;
  if (!showMarginLevelWarningCard(marginLevel, marginLevels)) return null;
  return (
    <MarginLevelWarningCard
      testId={accountSummaryBarTestIds.modal.marginLevelWarningCard.container}
      isMarginCallWarning={isMarginCallWarning(marginLevel, marginLevels)}
      marginLevels={marginLevels}
      addFunds
      onModalClose={closeModal}
    />
  );
});

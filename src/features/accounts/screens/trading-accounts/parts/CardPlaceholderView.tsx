/*
 * Draws a skeleton with the height of an account card, so that rows keep their place when the card
 * replaces it.
 */
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { radius } from '#/ui-kit/tokens/layout';
import { ACCOUNT_CARD_HEIGHT } from '../../../components/AccountCard';

const corners = { borderRadius: radius.md };

export const CardPlaceholderView = ({ testId }: { testId?: string }) => (
  <SkeletonView testId={testId} width="100%" height={ACCOUNT_CARD_HEIGHT} style={corners} />
);

import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { FeesAccordion } from '#/features/fees/components/FeesAccordion';
import { ConfirmationModal } from '#/legacy-ui/components/modals/ConfirmationModal';
import type { TrendTextStatus } from '#/ui-kit/components/text/getTrendTextColor';
import { TextView } from '#/ui-kit/components/text/TextView';
import { TrendingTextView } from '#/ui-kit/components/text/TrendingTextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { StaleFiguresView } from '../list-states/StaleFiguresView';
import type { CloseSymbolModalTestIds } from './closeSymbolTestIds';
import { MarketOpensInView } from './MarketOpensInView';

type Content = {
  /** Whose next opening the countdown follows. */
  symbol?: string;
  /** A countdown then stands in place of the figure and the buttons. */
  isMarketClosed?: boolean;
  title?: string;
  description?: string;
  disclaimer?: string;
  primaryButtonTitle?: string;
  onPrimaryButtonClick?: () => void;
  secondaryButtonTitle?: string;
  onSecondaryButtonClick?: () => void;
  /** A button at the foot of a list has opened the sheet, with the bar of the tabs below it. */
  isFromFoot?: boolean;
  /** The requests are on their way. */
  isLoading?: boolean;
  screenId?: string;
  /** Formatted, with its sign and currency. */
  profit?: string;
  status?: TrendTextStatus;
  profitLossLabel?: string;
  /** The profit is the last that was heard of. */
  isStale?: boolean;
  feesAnalyticsLocation?: string;
};

export type CloseSymbolModalProps = Content & {
  testIds: CloseSymbolModalTestIds;
  isShowing?: boolean;
  /** The user has closed the sheet, or followed a link in it. */
  onModalDismiss?: () => void;
};

const ignore = () => {};

/**
 * What the sheet said when the user answered it. Its trades leave the portfolio while it is busy, and its owner
 * forgets them before it has slid out.
 */
const useSteadyContent = (content: Content, isShown: boolean): Content => {
  const drawn = useRef<{ content: Content; isShown: boolean }>({ content: {}, isShown: false });
  const last = drawn.current;
  let steady = content;
  if (!isShown) steady = last.content;
  else if (content.isLoading && last.isShown) steady = { ...last.content, isLoading: true };
  useLayoutEffect(() => {
    drawn.current = { content: steady, isShown };
  });
  return steady;
};

/** Asks before positions are closed or orders cancelled, or tells when their market opens again. */
export const CloseSymbolModal = ({
  testIds,
  isShowing = false,
  onModalDismiss = ignore,
  ...content
}: CloseSymbolModalProps) => {
  const styles = useStyles();
  const isShown = useIsFocused() && isShowing;
  const { symbol, isMarketClosed, title, description, isLoading, screenId, ...open } = useSteadyContent(
    content,
    isShown,
  );
  const disclaimer = isMarketClosed ? undefined : open.disclaimer;

  return (
    <ConfirmationModal
      testID={testIds.modal}
      isShowing={isShown}
      closeModal={onModalDismiss}
      isLoading={isLoading}
      isLocked={isLoading}
      // The confirming button may come up right under the finger that opened the sheet.
      isShielded
      screenId={screenId}
      title={title}
      headerTitlePreset={isMarketClosed ? 'Heading/LG' : undefined}
      description={description}
      descriptionStyles={(isMarketClosed || !!disclaimer) && styles.closeDescription}
      modalBackgroundColor={styles.backgroundColor}
      {...(!isMarketClosed && {
        primaryButtonTitle: open.primaryButtonTitle,
        onPrimaryButtonClick: open.onPrimaryButtonClick ?? ignore,
        // It keeps its place, or it would come up under a finger that is on its way to the other one.
        isPrimaryButtonDisabled: !open.onPrimaryButtonClick,
        secondaryButtonTitle: open.secondaryButtonTitle,
        onSecondaryButtonClick: open.onSecondaryButtonClick,
        secondaryButtonStyles: open.isFromFoot && styles.overFoot,
      })}
    >
      {isMarketClosed && (
        <MarketOpensInView
          testID={`${testIds.modal}.countdown`}
          symbol={symbol}
          style={[styles.block, styles.apart]}
        />
      )}
      {!isMarketClosed && !!open.profit && (
        <>
          <View testID={testIds.profitLossContainer} style={[styles.block, !!disclaimer && styles.apart]}>
            <TrendingTextView
              testID={testIds.profitLossValue}
              value={open.profit}
              status={open.status}
              preset="Label/LG"
              align="center"
              textStyles={styles.amount}
            />
            <TextView testID={testIds.profitLossLabel} preset="Body/SM" color="secondary" align="center">
              {open.profitLossLabel}
            </TextView>
            {!!disclaimer && (
              <TextView testID={testIds.disclaimer} preset="Body/XS" color="secondary" align="center">
                {disclaimer}
              </TextView>
            )}
          </View>
          {open.isStale && <StaleFiguresView style={styles.apart} />}
          <FeesAccordion
            testID={testIds.accordion}
            closeModal={onModalDismiss}
            areLinksDisabled={isLoading}
            tooltipTextStyles={styles.fees}
            iconColor={styles.fees.color}
            analyticsLocation={open.feesAnalyticsLocation}
          />
        </>
      )}
    </ConfirmationModal>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  backgroundColor: colors.surface.primary,
  closeDescription: { marginBottom: 0 },
  block: {
    gap: spacing[4],
    padding: spacing[16],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.secondary,
  },
  apart: { marginTop: spacing[8] },
  // It lies over that button, so whoever taps on opens the sheet and closes it again.
  overFoot: { marginBottom: spacing[56] },
  amount: { fontVariant: ['tabular-nums'] },
  fees: { color: colors.text.secondary },
}));

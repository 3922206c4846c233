/*
 * Shows a commission as a button that opens a sheet with its explanation. A press on the link in
 * the sheet does not navigate at once: it notes the wish in a ref and closes the sheet, and the
 * navigation follows from the sheet's dismissal. Opening, closing and dismissal therefore have to
 * keep their order.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { View } from 'react-native';
import { useLicense } from '#/features/client-area/hooks/useLicense';
import type { CommissionRow } from '#/features/instruments/view-models/InfoTabScreenViewModel';
import { HelpIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { EitherSheet } from '#/legacy-ui/components/modals/EitherSheet';
import { useModal } from '#/legacy-ui/components/modals/useModal';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { infoTabTestIds as testIds } from './infoTabTestIds';

/** A commission that depends on the trade's size, and the sheet that explains it. */
export const CommissionInfoTooltipComponent = observer(({ info }: { info: CommissionRow }) => {
  const styles = useStyles();
  const { appNavigationStore } = useStores();
  const { commissionLink } = useLicense();
  const { isShowing, openModal, closeModal } = useModal();
  // A ref and not state, because nothing drawn depends on it and onGone must see the latest value,
  // not the one from the render in which it was created.
  const isPageWanted = useRef(false);
  const { tooltip, value } = info;
  // Stands after the hooks, so that their number stays the same whether or not there is a tooltip.
  if (!tooltip) return null;

  const open = () => {
    // Each opening starts without a wish for the page, so a link press from an earlier one cannot
    // carry over.
    isPageWanted.current = false;
    openModal();
  };
  const onLinkPress = () => {
    // Set before closing, so that the dismissal finds it however soon it comes.
    isPageWanted.current = true;
    closeModal();
  };
  // A sheet lies over every screen, so the page waits until it has gone.
  const onGone = () => {
    // Runs after every dismissal. If the sheet was closed without the link, the flag is false and
    // nothing opens; the reset below keeps a second dismissal from opening the page again.
    if (isPageWanted.current) appNavigationStore.navigateToTaxAndFeesModal(commissionLink);
    isPageWanted.current = false;
  };

  // The sheet has two bodies. With a currency conversion it sets the original amount against the
  // converted one, for instance "5 USD = 4.60 EUR", and offers no link; otherwise the link stands
  // in the middle of the sentence, between two pieces of text. The amount on the button carries
  // the commission's test id with ".value", the same form that TitleValueView gives its own
  // values.
  return (
    <>
      <Pressable
        testID={testIds.commissionButton}
        accessibilityRole="button"
        accessibilityLabel={`${tooltip.title} ${value}`}
        hitSlop={12}
        onPress={open}
        style={styles.button}
      >
        <TextView testID={`${testIds.commission}.value`} preset="Label/SM">
          {value}
        </TextView>
        <HelpIconSVG width={16} height={16} fillSecondary={styles.iconColor} />
      </Pressable>
      <EitherSheet
        testID={testIds.commissionSheet}
        visible={isShowing}
        onClose={closeModal}
        onDismiss={onGone}
        headerTitle={tooltip.title}
        bottomInset={0}
        older={{ headerStyle: styles.olderHeader, swipeIndicator: true }}
      >
        <View style={styles.content}>
          {tooltip.hasAccountCurrencyConversion ? (
            <>
              <TextView color="secondary">{tooltip.convertedInfo}</TextView>
              <TextView preset="Label/LG" align="center" style={styles.conversion}>
                {`${tooltip.valueBeforeConversion} = `}
                <TextView preset="Label/LG" color="primary">
                  {value}
                </TextView>
              </TextView>
              <TextView color="secondary">{tooltip.lowerThanLot}</TextView>
            </>
          ) : (
            <TextView color="secondary">
              {`${tooltip.lowerThanLot} `}
              <TextView accessibilityRole="link" color="primary" underline onPress={onLinkPress}>
                {tooltip.linkedWord}
              </TextView>
              {tooltip.lowerThanLotAfterLink}
            </TextView>
          )}
        </View>
      </EitherSheet>
    </>
  );
});

const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  iconColor: colors.text.secondary,
  button: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  content: { gap: spacing[16], paddingBottom: spacing[16] },
  olderHeader: { marginBottom: spacing[16] },
  conversion: {
    padding: spacing[16],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
}));

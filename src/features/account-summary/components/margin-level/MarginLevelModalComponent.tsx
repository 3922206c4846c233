/*
 * Puts the explanation of the margin level into a sheet and orders the steps from its button to
 * the deposit. The same content goes to `EitherSheet` in two layouts, as scrolling children and
 * inside `older` with its own footer. Whether the sheet shows is the model's state; only the
 * measured heights are kept here.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { EitherSheet } from '#/legacy-ui/components/modals/EitherSheet';
import { SheetBodyView } from '#/legacy-ui/components/modals/SheetBodyView';
import { keyboardScrolling } from '#/platform/accessibility/keyboardScrolling';
import { useStores } from '#/root/useStores';
import { SheetScrollView } from '#/ui-kit/components/sheets/SheetParts';
import { useAfterSheet } from '#/ui-kit/components/sheets/useAfterSheet';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { EquityCardViewModel } from '../../view-models/EquityCardViewModel';
import { equityCardTestIds } from '../equityCardTestIds';
import { MarginLevelAddFundsFooterView } from './MarginLevelAddFundsFooterView';
import { MarginLevelModalView } from './MarginLevelModalView';

const testID = equityCardTestIds.marginLevelModal.base;

/** The sheet that explains the margin level. The deposit that it offers starts once it has gone. */
export const MarginLevelModalComponent = observer(({ model }: { model: EquityCardViewModel }) => {
  const { portfolioActionButtonViewModel } = useStores();
  const styles = useStyles();
  const { height } = useWindowDimensions();
  // Both heights are 0 until the header and footer have been laid out. They then pad the scrolled
  // content so that it clears them: a header of 56 and a footer of 80 give 56 above and 80 below.
  const [paddingTop, setPaddingTop] = useState(0);
  const [paddingBottom, setPaddingBottom] = useState(0);
  const { title, riskAlert } = model.strings.portfolioScreen.marginLevelView;
  const isShowing = model.isMarginLevelModalShowing;

  // The location is read from the model when the callback runs, not when the button is pressed.
  const deposit = useAfterSheet(isShowing, () =>
    portfolioActionButtonViewModel.onDepositPress('Add funds', model.marginLevelModalAddFundsLocation),
  );
  // Asking comes before closing, so that the request is already on record when the sheet reports
  // that it has gone. Closing the sheet in any other way does not ask, and so starts no deposit.
  const onAddFundsPress = () => {
    deposit.ask();
    model.onMarginLevelModalClose();
  };

  const content = <MarginLevelModalView model={model} />;
  // `onMarginLevelModalClose` is handed over without a wrapper, so it has to work when detached
  // from the model. `onDismiss` must stay wired to `deposit.onGone`, or the deposit that was asked
  // for would never be told to start. The older layout is capped at nine tenths of the window: 720
  // in a window 800 high.
  return (
    <EitherSheet
      testID={testID}
      visible={isShowing}
      onClose={model.onMarginLevelModalClose}
      onDismiss={deposit.onGone}
      headerTitle={title}
      scrollable
      primaryButton={{ text: riskAlert.addFunds, onPress: onAddFundsPress }}
      onHeaderLayout={({ nativeEvent }) => setPaddingTop(nativeEvent.layout.height)}
      onFooterLayout={({ nativeEvent }) => setPaddingBottom(nativeEvent.layout.height)}
      older={{
        headerStyle: styles.olderHeader,
        titleStyle: styles.olderTitle,
        swipeIndicator: true,
        safeArea: 'both',
        style: [styles.olderSheet, { maxHeight: height * 0.9 }],
        children: (
          <>
            <SheetBodyView>{content}</SheetBodyView>
            <MarginLevelAddFundsFooterView onAddFundsPress={onAddFundsPress} />
          </>
        ),
      }}
    >
      <SheetScrollView
        {...keyboardScrolling}
        showsVerticalScrollIndicator={false}
        bounces={false}
        contentContainerStyle={{ paddingTop, paddingBottom }}
      >
        {content}
      </SheetScrollView>
    </EitherSheet>
  );
});

const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface } }) => ({
  olderHeader: { marginBottom: spacing[16] },
  olderTitle: typeface.heading.md,
  olderSheet: {
    padding: spacing[16],
    borderTopStartRadius: radius.lg,
    borderTopEndRadius: radius.lg,
    backgroundColor: colors.surface.primary,
  },
}));

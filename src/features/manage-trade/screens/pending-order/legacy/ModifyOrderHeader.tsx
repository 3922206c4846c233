/*
 * Draws the bar at the top of the order screen, with a close button, the symbol, the type of the
 * order and a button to cancel it. It holds no state: closing and cancelling go to the model's
 * `onBackPress` and `onCancelPress`, while a press on the symbol leads to the instrument through
 * `viewInstrument`.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { MarketClosedIcon } from '#/features/instruments/components/MarketClosedIcon';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { PressableView } from '#/legacy-ui/components/buttons/PressableView';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { CloseIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { useModalHeaderStyles } from '#/legacy-ui/components/modals/useModalHeaderStyles';
import { useStrings } from '#/localisation/useStrings';
import { useInstrumentNavigation } from '#/navigation/useInstrumentNavigation';
import { Text } from '#/platform/text/Text';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import {
  MODIFY_ORDER_LOCATION,
  type ModifyOrderViewModel,
} from '../../../view-models/order/legacy/ModifyOrderViewModel';
import { modifyOrderTestIds } from './modifyOrderTestIds';

/**
 * `view` names the bar itself and is the stem of two more ids, `.icon` for the close button and
 * `.title` for the type of the order.
 */
const testIds = modifyOrderTestIds.modifyOrder.header;

/** What the order is, the way out, and the way to cancel it. */
export const ModifyOrderHeader = observer(
  ({ model, isModal }: { model: ModifyOrderViewModel; isModal: boolean }) => {
    const styles = useStyles();
    // The header takes its icon colour and text style from the hook for modals, whether or not
    // `isModal` is set.
    const { iconColor, title } = useModalHeaderStyles();
    // Gets `isModal` along with the symbol, so the navigation knows whether the press came from
    // within a modal.
    const { viewInstrument } = useInstrumentNavigation();
    const { buttons } = useStrings().portfolioScreen.orders.modifyOrderModal;
    // Serves both as the text of the link and as its `symbolId`. The cancel button further down
    // depends on `model.order` instead, and stays disabled until there is one and while the model
    // is locked.
    const { symbolName } = model;
    return (
      <View testID={testIds.view} style={styles.header}>
        <SvgButton
          testID={`${testIds.view}.icon`}
          accessibilityLabel={useKit().texts.close}
          Icon={CloseIconSVG}
          fill={iconColor}
          fillSecondary={iconColor}
          hitSlop={10}
          onPress={model.onBackPress}
        />
        <View style={styles.title}>
          <View style={styles.symbol}>
            {model.isMarketClosed && <MarketClosedIcon />}
            <PressableView
              accessibilityRole="link"
              hitSlop={10}
              onPress={() =>
                viewInstrument({
                  symbolId: symbolName,
                  entryType: 'portfolio',
                  location: MODIFY_ORDER_LOCATION,
                  isModal,
                })
              }
            >
              <Text style={title}>{symbolName}</Text>
            </PressableView>
          </View>
          <Text testID={`${testIds.view}.title`} style={title}>
            {model.typeName}
          </Text>
        </View>
        <BaseButton
          testID={testIds.button.cancel}
          buttonType="Destructive"
          buttonSize="Small"
          text={buttons.cancel}
          disabled={!model.order || model.isLocked}
          onPress={model.onCancelPress}
        />
      </View>
    );
  },
);

/**
 * The bar reaches the upper edge of the screen, so the safe area is added to its own padding: an
 * inset of 47 and a spacing of 8 give 55. The title takes the width that the two buttons leave and
 * centres its content there.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[8],
    paddingTop: safePaddings.paddingTop + spacing[8],
    paddingBottom: spacing[8],
    paddingHorizontal: spacing[16],
  },
  // A long name leaves the type of the order a line of its own.
  title: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: spacing[4],
  },
  symbol: { flexDirection: 'row', alignItems: 'center' },
}));

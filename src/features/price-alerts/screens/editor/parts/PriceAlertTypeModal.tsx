/*
 * Shows a bottom sheet with two radio answers, recurring and one-time, and marks the one that
 * `isRepeatable` names. It keeps no state of its own: a press calls the parent's select callback
 * and then asks the parent to close, and the parent does so through `visible`. Closing without an
 * answer reports no choice.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { RepeatIcon } from '../../../components/list/RepeatIcon';
import { priceAlertScreenTestIds as testIds } from '../priceAlertScreenTestIds';
import { SelectionVerticalView } from './SelectionVerticalView';

type PriceAlertTypeModalProps = {
  visible: boolean;
  /**
   * Called after a choice and also when the sheet itself asks to close, so it must not undo a
   * choice.
   */
  onDismissAlertModeModal: () => void;
  /** The sheet has gone. */
  onGone: () => void;
  onSelectOneTimeAlertMode: () => void;
  onSelectRecurringAlertMode: () => void;
  isRepeatable: boolean;
};

const ICON_SIZE = 24;

/** Asks how often the alert fires. */
export const PriceAlertTypeModal = ({
  visible,
  onDismissAlertModeModal,
  onGone,
  onSelectOneTimeAlertMode,
  onSelectRecurringAlertMode,
  isRepeatable,
}: PriceAlertTypeModalProps) => {
  const texts = useStrings().priceAlerts.type;
  const { icon } = useUIKitTheme().colors;
  // Builds the press handler of one answer. The choice is reported first, so the parent has it by
  // the time it is told to close. A press on the answer already marked takes the same two steps.
  const choose = (select: () => void) => () => {
    select();
    onDismissAlertModeModal();
  };
  return (
    <BottomSheetView
      testID={testIds.priceAlertModal}
      visible={visible}
      onClose={onDismissAlertModeModal}
      onDismiss={onGone}
      headerTitle={texts.title}
      bottomInset={0}
    >
      <View accessibilityRole="radiogroup" accessibilityLabel={texts.title} style={styles.options}>
        <SelectionVerticalView
          title={texts.recurring}
          description={texts.recurringDescription}
          selected={isRepeatable}
          Icon={<RepeatIcon width={ICON_SIZE} height={ICON_SIZE} stroke={icon.primary} />}
          onPress={choose(onSelectRecurringAlertMode)}
        />
        <SelectionVerticalView
          title={texts.oneTime}
          description={texts.oneTimeDescription}
          selected={!isRepeatable}
          Icon={<IconView icon="Bell" size={ICON_SIZE} />}
          onPress={choose(onSelectOneTimeAlertMode)}
        />
      </View>
    </BottomSheetView>
  );
};

/**
 * Made once outside the component, as the gap comes from fixed tokens and not from the theme.
 */
const styles = { options: { gap: spacing[8] } };

/*
 * Explains one protection in a bottom sheet, with a text and a picture. The section is turned into
 * the name under which its texts, test ids and pictures are found, and the theme chooses between
 * the light and the dark picture. Visibility belongs to the caller.
 */
import { SLTPSection } from '#/features/trading/view-models/protection/SLTPViewModel';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { sltpToggleTestIds } from './protectionTestIds';

type SLTPModalProps = { section: SLTPSection; isModalVisible: boolean; onDismiss: () => void };

const { StopLossDark, StopLossLight, TakeProfitDark, TakeProfitLight } = illustrationRegistry;

/** Says what a stop loss or a take profit is. */
export const SLTPModal = ({ section, isModalVisible, onDismiss }: SLTPModalProps) => {
  const styles = useStyles();
  const { dark } = useUIKitTheme();
  const name = section === SLTPSection.StopLoss ? 'stopLoss' : 'takeProfit';
  const { title, description } = useStrings().sltpToggleComponent[name].modal;
  const testIds = sltpToggleTestIds[name].modal;
  // Light comes first and dark second, which the index below counts on: a take profit in the dark
  // theme takes entry 1, `TakeProfitDark`.
  const pictures = { stopLoss: [StopLossLight, StopLossDark], takeProfit: [TakeProfitLight, TakeProfitDark] };
  const Picture = pictures[name][dark ? 1 : 0]!;
  return (
    <BottomSheetView
      testID={testIds.container}
      visible={isModalVisible}
      onClose={onDismiss}
      headerTitle={title}
      headerTitlePreset="Subheading/MD"
      contentStyle={styles.content}
    >
      <TextView testID={testIds.description} preset="Body/SM">
        {description}
      </TextView>
      <Picture style={styles.picture} />
    </BottomSheetView>
  );
};

/**
 * The height follows from the width by the aspect ratio: at the full 480 it is 480 × 116 / 343,
 * about 162.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  content: { gap: spacing[16] },
  picture: { alignSelf: 'center', width: '100%', maxWidth: 480, height: 'auto', aspectRatio: 343 / 116 },
}));

/*
 * Lists the kinds of lifetime in a sheet as a group of radio buttons and reports the one that is
 * pressed. The parent owns both the visibility and the current choice, so the marked row changes
 * only when a new `tif` comes in.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { EitherSheet } from '#/legacy-ui/components/modals/EitherSheet';
import { useStrings } from '#/localisation/useStrings';
import { ProtoOrvoTimeInForce } from '#/protocol/generated/enums';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { spacing } from '#/ui-kit/tokens/layout';
import { detailsTestIds as testIds } from './detailsTestIds';

type OrderLifetimeModalProps = {
  isShowing: boolean;
  closeModal: () => void;
  tif: ProtoOrvoTimeInForce;
  handleOptionSelection: (tif: ProtoOrvoTimeInForce) => void;
};

/**
 * Sets the order of the rows. Each `name` is used as a key of the localised options and of the
 * test ids, so a further kind needs an entry in both. `as const` keeps the names literal, which
 * lets the type check notice a missing one.
 */
const KINDS = [
  { tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTC, name: 'goodTillCancel' },
  { tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_DAY, name: 'goodTillDay' },
  { tif: ProtoOrvoTimeInForce.TIME_IN_FORCE_GTD, name: 'goodTillDate' },
] as const;

/** Offers the ways in which a pending order can end. */
export const OrderLifetimeModal = observer(
  ({ isShowing, closeModal, tif: current, handleOptionSelection }: OrderLifetimeModalProps) => {
    const { labels, options } = useStrings().tradingScreen.orderEntry.orderDetails;
    const title = labels.orderLifetime;
    return (
      <EitherSheet
        testID={testIds.orderLifetimeModal}
        visible={isShowing}
        onClose={closeModal}
        headerTitle={title}
        bottomInset={0}
        older={{ headerStyle: styles.olderHeader, swipeIndicator: true }}
      >
        <View accessibilityRole="radiogroup" accessibilityLabel={title} style={styles.options}>
          {KINDS.map(({ tif, name }) => (
            <SingleSelectionRowView
              key={name}
              testID={testIds[name]}
              mode="default"
              size="lg"
              label={options[name].title}
              subLabel={options[name].description}
              selected={tif === current}
              onPress={() => {
                // The sheet is told to close before the choice is reported, so it is already on
                // its way out if that choice leads to another sheet. A press on the kind already
                // selected is reported as well.
                closeModal();
                handleOptionSelection(tif);
              }}
            />
          ))}
        </View>
      </EitherSheet>
    );
  },
);

const styles = { options: { gap: spacing[8] }, olderHeader: { marginBottom: spacing[16] } };

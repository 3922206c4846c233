/*
 * A bottom sheet lists the funding methods as single-choice rows, each with its logo and display
 * name. It keeps no state: what is listed, chosen and visible comes in through props, and a press
 * goes back out through the callbacks. The parent therefore has to change those props for a press
 * to show.
 */
import { View } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { FundingMethod } from '../../../logic/fundingMethods';
import { quickDepositScreenTestIds as testIds } from '../quickDepositScreenTestIds';
import { MethodLogoView } from './MethodLogoView';

type FundingMethodSelectorModalProps = {
  visible: boolean;
  /**
   * Asks the parent to hide the sheet, and goes to the sheet's onClose. The sheet's own onDismiss
   * gets onGone instead, so the two names must not be paired by likeness.
   */
  onDismiss: () => void;
  /** The sheet has gone. */
  onGone: () => void;
  methods: readonly FundingMethod[];
  selectedMethod: FundingMethod | undefined;
  getDisplayName: (method: FundingMethod) => string;
  onSelect: (method: FundingMethod) => void;
};

/** The ways in which the account can be funded. */
export const FundingMethodSelectorModal = ({
  visible,
  onDismiss,
  onGone,
  methods,
  selectedMethod,
  getDisplayName,
  onSelect,
}: FundingMethodSelectorModalProps) => {
  const { selectFundingMethod } = useStrings().quickDeposit;
  // Makes a handler for one row. A press on the row already selected also reports it and closes
  // the sheet.
  const choose = (method: FundingMethod) => () => {
    onSelect(method);
    onDismiss();
  };
  return (
    <BottomSheetView
      testID={testIds.fundingMethodModal}
      visible={visible}
      onClose={onDismiss}
      onDismiss={onGone}
      isShielded
      headerTitle={selectFundingMethod}
      headerTitleProps={TWO_LINES}
      bottomInset={0}
    >
      <View accessibilityRole="radiogroup" accessibilityLabel={selectFundingMethod} style={styles.methods}>
        {methods.map((method) => (
          <SingleSelectionRowView
            key={method.key}
            testID={`${testIds.fundingMethodModal}.${method.key}`}
            size="lg"
            mode="default"
            label={getDisplayName(method)}
            selected={method.key === selectedMethod?.key}
            renderLeftIcon={() => <MethodLogoView logoUrl={method.logo} />}
            onPress={choose(method)}
          />
        ))}
      </View>
    </BottomSheetView>
  );
};

/**
 * Kept outside the component, so the prop is the same object on each render.
 */
const TWO_LINES = { numberOfLines: 2 };

const styles = { methods: { gap: spacing[8] } };

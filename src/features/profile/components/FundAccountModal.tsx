/*
 * Shows a sheet with an empty body and one button, which only opens an alert that says 'Coming
 * Soon'. No deposit is started.
 */
import { Alert, StyleSheet, View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';

type FundAccountModalProps = { isShowing: boolean; closeModal: () => void; testID?: string };

/** Holds the place of a sheet for deposits. */
export const FundAccountModal = ({ isShowing, closeModal, testID = '' }: FundAccountModalProps) => (
  <BaseModal
    testID={testID}
    isShowing={isShowing}
    closeModal={closeModal}
    headerText="Positions"
    swipeDirection="down"
    safeArea="bottom"
  >
    <View style={styles.body} />
    <BaseButton
      testID={`${testID}.fundAccount`}
      buttonSize="Large"
      text="Fund account"
      onPress={() => Alert.alert('Coming Soon')}
    />
  </BaseModal>
);

/**
 * The body has no children, so without a fixed height it would collapse to nothing.
 */
const styles = StyleSheet.create({ body: { height: 300 } });

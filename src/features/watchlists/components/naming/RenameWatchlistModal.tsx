/*
 * Shows the sheet in which a watchlist gets a new name. The view model holds the text, the error
 * and the loading state, while this component binds them to the name field and the save button.
 * The keyboard's done key and the button call different methods of the view model, so a change to
 * saving has to consider both.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { PrimaryBrandButton } from '#/legacy-ui/components/buttons/PrimaryBrandButton';
import { useStrings } from '#/localisation/useStrings';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { RenameWatchlistViewModel } from '../../view-models/naming/RenameWatchlistViewModel';
import { WatchlistNameField } from './WatchlistNameField';
import { WHOLE_TITLE } from './WatchlistNameSheet';
import { watchlistNameTestIds } from './watchlistNameTestIds';

const testIds = watchlistNameTestIds.rename;

/**
 * The hook stands first in the visible condition because it must run on each render; behind
 * isShowing it would be skipped at times, which React forbids. Losing focus hides the sheet
 * without changing isShowing. While the rename is loading, the sheet is locked and the button
 * shows its progress.
 */
export const RenameWatchlistModal = observer(({ vm }: { vm: RenameWatchlistViewModel }) => {
  const { editWatchlistScreen, manageWatchlist } = useStrings().watchlistsScreen;
  return (
    <BottomSheetView
      testID={testIds.sheet}
      visible={useIsFocused() && vm.isShowing}
      onClose={vm.onCloseModalPress}
      isLocked={vm.isLoading}
      headerTitle={editWatchlistScreen.rename.title}
      headerTitleProps={WHOLE_TITLE}
      keyboardBehavior="interactive"
      keyboardBlurBehavior="restore"
    >
      <View style={styles.content}>
        <WatchlistNameField
          model={vm}
          placeholder={manageWatchlist.hint}
          onSubmit={vm.onSubmitEditing}
          testIds={testIds}
        />
        <PrimaryBrandButton
          testID={testIds.saveButton}
          title={editWatchlistScreen.rename.button}
          isLoading={vm.isLoading}
          disabled={vm.isButtonDisabled}
          onPress={vm.renameWatchlist}
        />
      </View>
    </BottomSheetView>
  );
});

/**
 * A plain object is enough here, as the spacing is a fixed token and not taken from the theme.
 */
const styles = { content: { gap: spacing[32] } };

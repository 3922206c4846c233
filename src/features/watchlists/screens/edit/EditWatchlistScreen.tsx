/*
 * Draws the screen on which one list is arranged: its name, its instruments and the actions on the
 * whole list. A single view model, made for the list's id and the route's key, holds the state and
 * receives every press, and the observer redraws from it. Removing an instrument and deleting the
 * list each have a confirmation, shown while a flag of the view model is set; the work is asked
 * for by its primary button.
 */
import { type RouteProp, useIsFocused, useRoute } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useScreenViewTracking } from '#/features/diagnostics/components/useScreenViewTracking';
import { IconTextTouchable } from '#/legacy-ui/components/buttons/IconTextTouchable';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { ConfirmationModal } from '#/legacy-ui/components/modals/ConfirmationModal';
import { HeaderIcon } from '#/legacy-ui/components/screens/HeaderIcon';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useStrings } from '#/localisation/useStrings';
import type { RouteParams } from '#/navigation/routeParams';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { HeaderIconGroupView } from '#/ui-kit/components/layout/HeaderIconGroupView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { RenameWatchlistModal } from '../../components/naming/RenameWatchlistModal';
import { EditWatchlistSymbolItemListComponent } from './EditWatchlistSymbolItemListComponent';
import { editWatchlistTestIds as testIds } from './editWatchlistTestIds';
import { useEditWatchlistViewModel } from './useEditWatchlistViewModel';
import { WatchlistNameComponent } from './WatchlistNameComponent';

/**
 * Used for the view of the screen and for the confirmation of a removal. The one for deleting the
 * list carries an id of its own.
 */
const SCREEN_ID = 'User Watchlists - Edit Symbol';
/**
 * Lives outside the component so that the header gets the same object on every render.
 */
const BACK_ICON = { strokeWidth: 1.5 };
/**
 * Both icons are made once, outside the component. Made during a render, each would be a new
 * component type to React, which would unmount the old icon and mount another every time.
 */
const DuplicateIcon = createLegacyIcon('Copy');
const DeleteIcon = createLegacyIcon('Delete');

/** Where the user arranges one of the own lists. */
export const EditWatchlistScreen = observer(() => {
  const { key, params } = useRoute<RouteProp<RouteParams, 'EditWatchlist'>>();
  const vm = useEditWatchlistViewModel(params.watchlistId, key);
  const styles = useStyles();
  // Modals lie over everything, so both confirmations also depend on focus and hide when another
  // screen opens on top. Hiding them this way doesn't touch the flags: one that is still set when
  // focus returns shows its modal again.
  const isFocused = useIsFocused();
  const texts = useStrings().watchlistsScreen.editWatchlistScreen;
  useScreenViewTracking({ screenId: SCREEN_ID, opts: { triggerFromBackground: true } });

  // The list can be absent, so the name falls back to ''. The button for adding instruments is
  // left out then, and for a list without instruments too. There `!!` matters: a bare length of 0
  // would be rendered as text outside a text component, which React Native rejects. In each
  // confirmation one flag drives both `isLoading` and `isLocked`, so the lock lasts exactly as
  // long as the work.
  return (
    <Screen testID={testIds.screen} safeArea="top">
      <SubHeader
        testID={testIds.header}
        title={texts.title}
        backButtonIconProps={BACK_ICON}
        onBackButtonPress={vm.onBackPress}
        rightItem={
          <HeaderIconGroupView style={styles.headerIcons}>
            <HeaderIcon
              testID={testIds.duplicateButton}
              accessibilityLabel={texts.duplicate.title}
              Icon={DuplicateIcon}
              onPress={vm.onDuplicateWatchlistPress}
            />
            <HeaderIcon
              testID={testIds.deleteButton}
              accessibilityLabel={texts.delete.button}
              Icon={DeleteIcon}
              onPress={vm.onDeleteWatchlistPress}
            />
          </HeaderIconGroupView>
        }
      />
      <WatchlistNameComponent name={vm.watchlist?.name ?? ''} onPressEdit={vm.onRenameWatchlistPress} />
      {!!vm.watchlist?.symbols.length && (
        <IconTextTouchable
          testID={testIds.addSymbolsButton}
          icon={<IconView icon="Plus" size={16} />}
          text={texts.addSymbols}
          textStyles={styles.addSymbolsText}
          containerStyle={styles.addSymbols}
          onPress={vm.onAddSymbolsPress}
        />
      )}
      <EditWatchlistSymbolItemListComponent vm={vm} />
      <ConfirmationModal
        testID={testIds.removeModal}
        isShowing={isFocused && vm.isRemoveSymbolModalVisible}
        closeModal={vm.onCloseRemoveSymbolModalPress}
        isLoading={vm.isRemoveSymbolLoading}
        isLocked={vm.isRemoveSymbolLoading}
        isShielded
        title={texts.removeSymbol.title}
        description={texts.removeSymbol.description}
        descriptionStyles={styles.description}
        primaryButtonTitle={texts.removeSymbol.button}
        primaryButtonVariant="default"
        onPrimaryButtonClick={vm.onConfirmRemoveSymbolPress}
        screenId={SCREEN_ID}
      />
      <ConfirmationModal
        testID={testIds.deleteModal}
        isShowing={isFocused && vm.isDeleteWatchlistModalVisible}
        closeModal={vm.onCloseDeleteModalPress}
        isLoading={vm.isDeleteWatchlistLoading}
        isLocked={vm.isDeleteWatchlistLoading}
        isShielded
        title={texts.delete.title}
        description={texts.delete.description}
        descriptionStyles={styles.description}
        primaryButtonTitle={texts.delete.button}
        primaryButtonVariant="default"
        onPrimaryButtonClick={vm.onConfirmDeleteWatchlistPress}
        screenId="Watchlist - Delete Watchlist Sheet"
      />
      <RenameWatchlistModal vm={vm.renameWatchlistViewModel} />
    </Screen>
  );
});

/**
 * `alignSelf` keeps the button for adding as wide as its content instead of the whole screen, and
 * `flexShrink` lets a long translation give way inside it rather than run past the edge.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, typeface } }) => ({
  headerIcons: { marginEnd: spacing[16] },
  addSymbols: {
    alignSelf: 'flex-start',
    gap: spacing[8],
    marginHorizontal: spacing[16],
    marginBottom: spacing[8],
    paddingHorizontal: spacing[12],
    paddingVertical: spacing[8],
    borderRadius: radius.sm,
    backgroundColor: colors.surface.tonal.default,
  },
  description: { textAlign: 'left' },
  addSymbolsText: { ...typeface.label.sm, flexShrink: 1, color: colors.text.primary },
}));

/*
 * Draws one row of the manage screen: a drag handle, the title and the buttons that suit the kind
 * of list. A private list can be edited. Another one can be duplicated and, where the view model
 * allows it, unfollowed. The row decides nothing else by itself, but passes the watchlist to the
 * view model's handlers, and it observes the view model so that title and buttons follow its
 * state.
 */
import pin from 'lucide/dist/esm/icons/pin.mjs';
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { useStrings } from '#/localisation/useStrings';
import { ReorderableHandle } from '#/platform/lists/ReorderableHandle';
import { drawLines } from '#/ui-kit/components/icons/IconDrawing';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { WatchlistType } from '../../logic/Watchlist';
import type { ManageWatchlistsViewModel } from '../../view-models/manage/ManageWatchlistsViewModel';
import { manageWatchlistsTestIds } from './manageWatchlistsTestIds';

/**
 * The index is the row's current place, not part of the watchlist. It goes into the test ids and
 * nothing else.
 */
type WatchlistItemComponentProps = { watchlist: WatchlistType; index: number; vm: ManageWatchlistsViewModel };

/**
 * The icon types are made once for the module. Made inside the row, they would be new types at
 * each redraw, and React would mount the icons again.
 */
const DuplicateIcon = createLegacyIcon('Copy');
const EditIcon = createLegacyIcon('Edit');
/**
 * Drawn from the lines of the lucide icon, where the two icons above are looked up by name.
 */
const PinIcon = createLegacyIcon(drawLines(pin));
const THIN = { strokeWidth: 1.5 };
/**
 * The unfollow switch belongs to lists that are followed already, so its state is fixed as on.
 * Pressing it does not turn it off here: that has to come from the view model, by taking the list
 * out of the rows.
 */
const FOLLOWED = { checked: true };

/** One list, with what can be done to it. */
export const WatchlistItemComponent = observer(({ watchlist, index, vm }: WatchlistItemComponentProps) => {
  const styles = useStyles();
  const { editWatchlistScreen, myWatchlists } = useStrings().watchlistsScreen;
  // Goes into the visible name and into the label of the handle and the buttons, so that a screen
  // reader can tell apart the same button in different rows.
  const title = vm.followWatchlistViewModel.getTitle(watchlist);
  // The ids follow the position and not the list. The row at index 2 ends in ".2" and its edit
  // button in ".2.edit", and after a drag the same watchlist answers to another id.
  const testID = `${manageWatchlistsTestIds.watchlistRow}.${index}`;
  // Editing and the pair of duplicate and unfollow exclude each other. The flag for following
  // hides just the pin, so duplicating stays possible without it.
  return (
    <View testID={testID} style={styles.row}>
      <ReorderableHandle
        testID={`${testID}.drag.button`}
        accessibilityLabel={editWatchlistScreen.move(title)}
      >
        <IconView icon="DragHandle" strokeWidth={1.5} tint={styles.iconColor} />
      </ReorderableHandle>
      <TextView testID={`${testID}.name`} preset="Label/SM" numberOfLines={1} style={styles.name}>
        {title}
      </TextView>
      {vm.isPrivateWatchlist(watchlist) ? (
        <SvgButton
          testID={`${testID}.edit`}
          accessibilityLabel={`${editWatchlistScreen.title}: ${title}`}
          Icon={EditIcon}
          iconProps={THIN}
          fill={styles.iconColor}
          hitSlop={12}
          onPress={() => vm.onEditPrivateWatchlistPress(watchlist)}
        />
      ) : (
        <>
          <SvgButton
            testID={`${testID}.duplicate.button`}
            accessibilityLabel={`${editWatchlistScreen.duplicate.title}: ${title}`}
            Icon={DuplicateIcon}
            iconProps={THIN}
            fill={styles.iconColor}
            hitSlop={10}
            onPress={() => vm.onDuplicateWatchlistPress(watchlist)}
          />
          {vm.isFollowUnfollowWatchlistEnabled && (
            <SvgButton
              testID={`${testID}.unfollow.button`}
              accessibilityRole="switch"
              accessibilityState={FOLLOWED}
              accessibilityLabel={`${myWatchlists.title}: ${title}`}
              Icon={PinIcon}
              iconProps={THIN}
              fill={styles.iconColor}
              hitSlop={10}
              onPress={() => vm.onUnfollowWatchlistPress(watchlist)}
            />
          )}
        </>
      )}
    </View>
  );
});

/**
 * The negative margin takes back part of the row's gap: between handle and name there remains
 * spacing[24] less spacing[12], while the buttons keep the full gap.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconColor: colors.icon.primary,
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing[24],
    paddingHorizontal: spacing[16],
    paddingVertical: spacing[12],
    // A dragged row lies over the others.
    backgroundColor: colors.surface.primary,
  },
  // Closer to the handle than to the buttons.
  name: { flex: 1, marginStart: -spacing[12] },
}));

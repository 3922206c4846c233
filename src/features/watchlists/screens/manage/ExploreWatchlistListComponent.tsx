/*
 * Draws the section of lists that can still be followed, one row with a title and a pin switch for
 * each. The lists come from the manage view model, and the titles from the follow view model
 * inside it. A press hands the whole watchlist back to the manage view model, and as the component
 * observes it, a changed selection of lists redraws the section.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { ManageWatchlistsViewModel } from '../../view-models/manage/ManageWatchlistsViewModel';
import { manageWatchlistsTestIds } from './manageWatchlistsTestIds';

/**
 * Made once, outside the component. An icon type created while drawing would be a new type each
 * time, and React would mount it anew.
 */
const PinCrossedIcon = createLegacyIcon('PinCrossed');
const THIN = { strokeWidth: 1.5 };
/**
 * What stands in this section is not followed, so the switch is announced as off without asking
 * the view model about the single list.
 */
const OFFERED = { checked: false };

/** The broker's lists that the user does not follow. */
export const ExploreWatchlistListComponent = observer(({ vm }: { vm: ManageWatchlistsViewModel }) => {
  const styles = useStyles();
  const { manageWatchlist, myWatchlists } = useStrings().watchlistsScreen;
  // Called below without its view model, so it must not depend on its receiver.
  const { getTitle } = vm.followWatchlistViewModel;
  // With nothing to offer the heading goes too, and the list above ends without an empty section.
  if (vm.exploreWatchlists.length === 0) return null;
  return (
    <View style={styles.section}>
      <TextView preset="Subheading/SM" color="secondary" accessibilityRole="header">
        {manageWatchlist.explore}
      </TextView>
      {vm.exploreWatchlists.map((watchlist) => (
        <View key={watchlist.id} style={styles.row}>
          <TextView preset="Label/SM" numberOfLines={1} style={styles.name}>
            {getTitle(watchlist)}
          </TextView>
          <SvgButton
            testID={`${manageWatchlistsTestIds.exploreWatchlist.button}.${watchlist.id}`}
            accessibilityLabel={`${myWatchlists.title}: ${getTitle(watchlist)}`}
            accessibilityRole="switch"
            accessibilityState={OFFERED}
            Icon={PinCrossedIcon}
            iconProps={THIN}
            fill={styles.iconColor}
            hitSlop={8}
            onPress={() => vm.onFollowWatchlistPress(watchlist)}
          />
        </View>
      ))}
    </View>
  );
});

/**
 * The name takes the free width and is held to one line, so a long title is cut short and does not
 * push the pin out of the row.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconColor: colors.icon.disabled,
  section: { paddingHorizontal: spacing[16], paddingTop: spacing[24] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[24], paddingVertical: spacing[12] },
  name: { flex: 1 },
}));

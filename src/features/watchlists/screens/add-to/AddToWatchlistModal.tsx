/*
 * Lays the sheet out around the lists and settles how high it is. The layout helper gets the
 * number of lists and the greatest height, and tells whether the sheet can follow its content or
 * has to be fixed. That one answer also picks the kind of list inside. The header is measured, and
 * its height goes down to the list as top padding.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useWindowDimensions } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { AddToWatchlistScreenViewModel } from '../../view-models/add-to/AddToWatchlistScreenViewModel';
import { isSheetSizedByContent } from '../../view-models/add-to/addToWatchlistSheetLayout';
import { AddToWatchlistListComponent } from './AddToWatchlistListComponent';
import { addToWatchlistTestIds as testIds } from './addToWatchlistTestIds';

const SPACE_ABOVE = 100;
/**
 * Leaves next to nothing of the animation. It applies while `hasTradedPlaces` is set and the
 * screen is out of focus, so that this sheet doesn't slide away visibly while another takes over.
 */
const INSTANT = { animationConfigs: { duration: 1 } };
/**
 * A virtualized list renders only some of its rows, so its content can't tell the sheet how high
 * to be. The height comes from the snap point instead.
 */
const FIXED = { enableDynamicSizing: false, snapPoints: ['90%'] };

/** The sheet in which the user ticks the lists that are to hold an instrument. */
export const AddToWatchlistModal = observer(({ viewModel }: { viewModel: AddToWatchlistScreenViewModel }) => {
  const { vm, hasTradedPlaces } = viewModel;
  const styles = useStyles();
  const { height } = useWindowDimensions();
  const isFocused = useIsFocused();
  const { addToWatchlist, createWatchlistScreen } = useStrings().watchlistsScreen;
  const [headerHeight, onHeaderLayout] = useMeasuredHeight();

  // A window 800 high with 34 of safe padding leaves 800 - 100 - 34 = 666.
  const maxSheetHeight = height - SPACE_ABOVE - styles.safeBottom;
  const isSizedByContent = isSheetSizedByContent({
    itemCount: vm.orderedWatchlists.length,
    maxSheetHeight,
    safeBottomPadding: styles.safeBottom,
  });
  // `filling`, `FIXED` and the virtualized list belong together and have to switch on the same
  // condition: the list needs a container of definite height to scroll in. The plus stands in the
  // header only when there are lists; with none, the empty state offers to create one.
  return (
    <BottomSheetView
      testID={testIds.sheet}
      // A sheet lies over everything, so it makes room for a screen that opens on top of it.
      visible={isFocused && viewModel.isVisible}
      onClose={viewModel.onClose}
      onDismiss={viewModel.onDismiss}
      headerTitle={addToWatchlist.title}
      headerTitlePreset="Subheading/MD"
      renderHeaderRight={() =>
        vm.orderedWatchlists.length > 0 && (
          <IconView
            testID={testIds.createButton}
            icon="Plus"
            strokeWidth={1.5}
            hitSlop={10}
            accessibilityLabel={createWatchlistScreen.title}
            onPress={viewModel.onCreateNewWatchlistPress}
          />
        )
      }
      onHeaderLayout={onHeaderLayout}
      scrollable
      containerStyle={!isSizedByContent && styles.filling}
      enableOverDrag={false}
      maxDynamicContentSize={maxSheetHeight}
      animateOnMount={!hasTradedPlaces}
      {...(!isSizedByContent && FIXED)}
      {...(hasTradedPlaces && !isFocused && INSTANT)}
    >
      <AddToWatchlistListComponent
        viewModel={viewModel}
        shouldUseVirtualizedList={!isSizedByContent}
        paddingTop={headerHeight}
      />
    </BottomSheetView>
  );
});

const useStyles = makeStyles(({ safePaddings }) => ({
  safeBottom: safePaddings.paddingBottom,
  filling: { flex: 1 },
}));

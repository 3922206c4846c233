/*
 * Draws the header of the watchlist tab with its title and up to two icons, one for managing lists
 * and one for creating a list. Each icon is wrapped in a component that registers a tooltip for
 * teaching the user. The education view model says whether that tooltip should be triggered and is
 * told when it is ready to show. The presses themselves go to the two actions handed in by the
 * screen.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { RegisterEducationComponent } from '#/features/education/components/RegisterEducationComponent';
import { EducationStates } from '#/features/education/logic/EducationStates';
import { BulletsListSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { MainHeader } from '#/legacy-ui/components/screens/MainHeader';
import { useStrings } from '#/localisation/useStrings';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { IconView, PRESSED_ICON } from '#/ui-kit/components/icons/IconView';
import { HeaderIconGroupView } from '#/ui-kit/components/layout/HeaderIconGroupView';
import { watchlistScreenTestIds } from '../../../components/watchlistScreenTestIds';

type WatchlistHeaderViewProps = { onPressAdd: () => void; onPressManage: () => void };

/**
 * Just the two groups of ids that the header needs.
 */
const { education, header } = watchlistScreenTestIds;

/**
 * Widens the touch area of both icons beyond what is drawn, by the same distance on each side.
 */
const REACH = 10;
const THIN = { strokeWidth: 1.5 };
/**
 * What both tooltips have in common. They are two steps of one tour, so totalSteps must change if
 * a step is added or taken away. The const assertion keeps "top" and "end" as literal types
 * instead of plain strings.
 */
const TIP = { tongueSide: 'top', tooltipAlignment: 'end', totalSteps: 2 } as const;

/** New lists need an account, so only who has one is shown the way to them. */
const WatchlistHeaderIcons = observer(({ onPressAdd, onPressManage }: WatchlistHeaderViewProps) => {
  // Read here and not in the header around it, so a change of account or of the education state
  // redraws the icons alone.
  const { activeTradingAccountStore, educationViewModel, localeStore } = useStores();
  const texts = localeStore.strings.watchlistsScreen;
  // The steps do not follow the order on the screen: the plus icon is drawn second but is step 1,
  // and the manage icon is step 2. The account decides about the plus icon with its tooltip, while
  // the manage icon is there in either case. The view model's flags say when to skip, so they are
  // negated for shouldTrigger.
  return (
    <HeaderIconGroupView>
      <RegisterEducationComponent
        state={EducationStates.WATCHLIST_MANAGE_ALL}
        tooltip={{
          ...TIP,
          strings: texts.manageWatchlistTooltip,
          currentStep: 2,
          testId: education.manageWatchlists,
        }}
        shouldTrigger={!educationViewModel.shouldSkipWatchlistManagementEntryPointEducation}
        onReadyToShow={educationViewModel.onShowWatchlistManagementEntryPoint}
        shouldSkipScrollFocusAction
      >
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={texts.manageWatchlistsScreen.title}
          testID={header.manage}
          hitSlop={REACH}
          onPress={onPressManage}
          style={({ pressed }) => pressed && PRESSED_ICON}
        >
          <BulletsListSVG {...THIN} />
        </Pressable>
      </RegisterEducationComponent>
      {activeTradingAccountStore.activeAccount && (
        <RegisterEducationComponent
          state={EducationStates.WATCHLIST_CREATE_NEW}
          tooltip={{
            ...TIP,
            strings: texts.createWatchlistTooltip,
            currentStep: 1,
            testId: education.createWatchlist,
          }}
          shouldTrigger={!educationViewModel.shouldSkipWatchlistCreateEntryPointEducation}
          onReadyToShow={educationViewModel.onShowWatchlistCreateEntryPoint}
          shouldSkipScrollFocusAction
        >
          <IconView
            {...THIN}
            icon="Plus"
            accessibilityLabel={texts.createWatchlistScreen.title}
            testID={header.plus}
            hitSlop={REACH}
            onPress={onPressAdd}
          />
        </RegisterEducationComponent>
      )}
    </HeaderIconGroupView>
  );
});

/**
 * This outer part is not an observer and reads just the title. The icons are passed as a function,
 * with both actions spread into them.
 */
export const WatchlistHeaderView = (actions: WatchlistHeaderViewProps): ReactNode => (
  <MainHeader
    testID="watchlists"
    title={useStrings().watchlistsScreen.name}
    customHeaderComponent={() => <WatchlistHeaderIcons {...actions} />}
  />
);

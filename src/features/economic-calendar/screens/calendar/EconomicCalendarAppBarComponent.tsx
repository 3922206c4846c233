/*
 * Draws the calendar's app bar: a back button, the title and, while the view model allows it, a
 * filter button. That button is wrapped in a coach mark, whose tooltip, trigger and callback come
 * from the education view model. Presses on it and the state of its badge belong to the filter
 * view model.
 */
import { observer } from 'mobx-react-lite';
import { RegisterEducationComponent } from '#/features/education/components/RegisterEducationComponent';
import { EducationStates } from '#/features/education/logic/EducationStates';
import { useStores } from '#/root/useStores';
import { BackButtonView } from '#/ui-kit/components/inputs/BackButtonView';
import { FilterButtonView } from '#/ui-kit/components/inputs/FilterButtonView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { economicCalendarTestIds } from '../../components/economicCalendarTestIds';
import type { EconomicCalendarScreenViewModel } from '../../view-models/EconomicCalendarScreenViewModel';

const testIds = economicCalendarTestIds.header;

type EconomicCalendarAppBarComponentProps = {
  viewModel: Pick<EconomicCalendarScreenViewModel, 'filterViewModel' | 'isFilterVisible' | 'onBackPress'>;
};

/**
 * The view model is taken apart in the parameters, which is still inside the observed render, so a
 * change to an observable property draws the bar again. The handlers are passed on without their
 * objects and must therefore work without being called as methods.
 */
export const EconomicCalendarAppBarComponent = observer(
  ({
    viewModel: { filterViewModel, isFilterVisible, onBackPress },
  }: EconomicCalendarAppBarComponentProps) => {
    const { educationViewModel, localeStore } = useStores();
    const { t } = localeStore;
    // While the filter is hidden, the right side is `false` and no element. The coach mark is then
    // not mounted either, so it cannot point at a button that is not there.
    return (
      <AppBarView
        leftComponent={<BackButtonView testID={testIds.back} onPress={onBackPress} />}
        centralComponent={
          <TextView
            testID={testIds.title}
            accessibilityRole="header"
            preset="Heading/MD"
            numberOfLines={1}
            adjustsFontSizeToFit
          >
            {t('economicCalendar.title')}
          </TextView>
        }
        rightComponent={
          isFilterVisible && (
            <RegisterEducationComponent
              state={EducationStates.ECONOMIC_CALENDAR_COACH_FILTER}
              tooltip={{
                ...educationViewModel.economicCalendarFilterCoachTooltip,
                testId: economicCalendarTestIds.education.filter,
              }}
              shouldTrigger={!educationViewModel.shouldSkipEconomicCalendarFilterCoachMark}
              onReadyToShow={educationViewModel.onShowEconomicCalendarFilterCoachMark}
              shouldSkipScrollFocusAction
            >
              <FilterButtonView
                testID={testIds.right}
                badgeTestID={testIds.rightIconBadge}
                accessibilityLabel={t('economicCalendar.filter.title')}
                hasAppliedFilters={filterViewModel.hasAppliedFilters}
                onPress={filterViewModel.onOpenPress}
              />
            </RegisterEducationComponent>
          )
        }
      />
    );
  },
);

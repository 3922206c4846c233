/*
 * Draws the header of a category list and, when the view model has `infoContent`, an information
 * button and the bottom sheet it opens. The sheet's open state lives in the view model: a press
 * calls `onInfoPress`, `isInfoVisible` comes back as `visible`, and closing calls `onInfoClose`.
 * Without `infoContent` neither button nor sheet is drawn.
 */
import { observer } from 'mobx-react-lite';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { useStores } from '#/root/useStores';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { InfoBottomSheetView } from '#/ui-kit/components/sheets/InfoBottomSheetView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { CategorySymbolsSource } from '../../../logic/CategorySymbolsSource';
import type { CategorySymbolsListViewModel } from '../../../view-models/category-symbols/CategorySymbolsListViewModel';

type CategorySymbolsHeaderViewProps = {
  vm: CategorySymbolsListViewModel;
  kind: CategorySymbolsSource['kind'];
};

const REACH = 10;
/**
 * Kept outside the component, so the header gets the same object on each drawing.
 */
const THIN = { strokeWidth: 1.5 };

/** What the list is called and, for some, how its instruments are chosen. */
export const CategorySymbolsHeaderView = observer(({ vm, kind }: CategorySymbolsHeaderViewProps) => {
  const { t } = useStores().localeStore;
  const { infoContent, title } = vm;
  // The button and the sheet share this stem and add `.button` and `.bottomSheet` to it.
  const testID = `discoverScreen.${kind}.info`;
  return (
    <>
      <SubHeader
        title={title}
        onBackButtonPress={vm.onBackPress}
        backButtonIconProps={THIN}
        rightItem={
          infoContent && (
            <IconButtonView
              icon="Information"
              testID={`${testID}.button`}
              accessibilityLabel={t('discoverScreen.symbolChartsComponent.infoTitle')}
              hitSlop={REACH}
              onPress={vm.onInfoPress}
              containerStyle={{ marginEnd: spacing[16] }}
            />
          )
        }
      />
      {infoContent && (
        <InfoBottomSheetView
          {...infoContent}
          testID={`${testID}.bottomSheet`}
          visible={vm.isInfoVisible}
          onClose={vm.onInfoClose}
        />
      )}
    </>
  );
});

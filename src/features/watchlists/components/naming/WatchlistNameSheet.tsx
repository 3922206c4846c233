import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import type { SheetRoute } from '../../view-models/naming/SheetRoute';
import { WatchlistNameField, type WatchlistNameFieldProps } from './WatchlistNameField';

type WatchlistNameSheetProps = Omit<WatchlistNameFieldProps, 'model' | 'testIds'> & {
  model: WatchlistNameFieldProps['model'] & {
    readonly isLoading: boolean;
    readonly isButtonDisabled: boolean;
  };
  sheet: SheetRoute;
  title: string;
  buttonText: string;
  /** It takes the place of another sheet. */
  isInstant?: boolean;
  testIds: WatchlistNameFieldProps['testIds'] & { readonly sheet: string };
};

export const WHOLE_TITLE = { adjustsFontSizeToFit: true, minFontSize: 12 };
const INSTANT = { animateOnMount: false, animationConfigs: { duration: 1 } };

/** All that a route for a new list shows. The user may close it while the list is being made. */
export const WatchlistNameSheet = observer(
  ({ model, sheet, title, buttonText, isInstant = false, testIds, ...field }: WatchlistNameSheetProps) => (
    <BottomSheetView
      testID={testIds.sheet}
      // A sheet lies over everything, so it makes room for a screen that opens on top of it.
      visible={useIsFocused() && sheet.isVisible}
      onClose={sheet.onClose}
      onDismiss={sheet.onDismiss}
      headerTitle={title}
      headerTitleProps={WHOLE_TITLE}
      enablePanDownToClose={false}
      enableHandlePanningGesture={false}
      enableContentPanningGesture={false}
      enableOverDrag={false}
      keyboardBehavior="interactive"
      keyboardBlurBehavior="restore"
      {...(isInstant && INSTANT)}
      primaryButton={{
        text: buttonText,
        size: 'lg',
        loading: model.isLoading,
        disabled: model.isButtonDisabled,
        onPress: field.onSubmit,
      }}
    >
      <WatchlistNameField {...field} model={model} testIds={testIds} />
    </BottomSheetView>
  ),
);

import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { View } from 'react-native';
import { ClearableHighlightInput } from '#/features/instruments/components/ClearableHighlightInput';
import { ErrorMessageWithIconView } from '#/legacy-ui/components/numeric-stepper/ErrorMessageWithIconView';
import { useStores } from '#/root/useStores';
import type { ValueStore } from '#/state/ValueStore';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { MAX_WATCHLIST_NAME_LENGTH } from '../../logic/Watchlist';
import { hideWatchlistToast } from '../../view-models/naming/showWatchlistToast';

export type WatchlistNameFieldProps = {
  model: { readonly valueNameStore: ValueStore<string>; readonly nameError: string | undefined };
  placeholder: string;
  /** The keyboard's done key. */
  onSubmit: () => void;
  testIds: { readonly input: string; readonly error: string };
};

/** The name of a list, and what is wrong with it. The keyboard comes up with it. */
export const WatchlistNameField = observer(
  ({ model, placeholder, onSubmit, testIds }: WatchlistNameFieldProps) => {
    const styles = useStyles();
    const { toastStore } = useStores();
    const { value } = model.valueNameStore;
    // biome-ignore lint/correctness/useExhaustiveDependencies: who opens the sheet or types again must see the field
    useEffect(() => hideWatchlistToast({ toastStore }), [toastStore, value]);
    return (
      <View style={styles.group}>
        <ClearableHighlightInput
          testID={testIds.input}
          valueStore={model.valueNameStore}
          placeholder={placeholder}
          showCharacterCount
          maximumCharacters={MAX_WATCHLIST_NAME_LENGTH}
          autoFocus
          returnKeyType="done"
          // After a failure the user goes on typing.
          submitBehavior="submit"
          onSubmitEditing={onSubmit}
          styleContainer={styles.input}
        />
        {!!model.nameError && <ErrorMessageWithIconView testID={testIds.error} message={model.nameError} />}
      </View>
    );
  },
);

const useStyles = makeStyles(({ theme: { spacing }, fontScale }) => ({
  group: { gap: spacing[16] },
  input: { height: 48 * fontScale },
}));

import { observer } from 'mobx-react-lite';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { KeyboardToolbarView } from '#/ui-kit/components/inputs/KeyboardToolbarView';

/** The toolbar for the fields of an instrument's page. It goes when another screen covers the page. */
export const InstrumentKeyboardToolbarView = observer(() => {
  const { localeStore, navigationStore } = useStores();
  const { buttons } = localeStore.strings.common;
  const { currentScreenName } = navigationStore;
  if (currentScreenName !== 'InstrumentScreen' && currentScreenName !== 'Chart') return null;
  return (
    <KeyboardToolbarView>
      <KeyboardToolbarView.Prev accessibilityLabel={buttons.previous} />
      <KeyboardToolbarView.Next accessibilityLabel={buttons.next} />
      <KeyboardToolbarView.Done>
        <IconView icon="Check" size={20} />
      </KeyboardToolbarView.Done>
    </KeyboardToolbarView>
  );
});

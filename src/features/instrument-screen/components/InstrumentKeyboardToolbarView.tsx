import { useIsFocused } from '@react-navigation/native';
import { useStrings } from '#/localisation/useStrings';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { KeyboardToolbarView } from '#/ui-kit/components/inputs/KeyboardToolbarView';

/** The toolbar for the fields of an instrument's page. It goes when another screen covers the page. */
export const InstrumentKeyboardToolbarView = () => {
  const { buttons } = useStrings().common;
  if (!useIsFocused()) return null;
  return (
    <KeyboardToolbarView>
      <KeyboardToolbarView.Prev accessibilityLabel={buttons.previous} />
      <KeyboardToolbarView.Next accessibilityLabel={buttons.next} />
      <KeyboardToolbarView.Done>
        <IconView icon="Check" size={20} />
      </KeyboardToolbarView.Done>
    </KeyboardToolbarView>
  );
};

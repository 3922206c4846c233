/*
 * Dresses an input up as a button: its value stays empty, so the placeholder always shows, and
 * field and icon share one handler.
 */
import { SearchIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseInput } from '#/legacy-ui/components/inputs/BaseInput';
import { useStrings } from '#/localisation/useStrings';

type FakeInputViewProps = { onInputPress: () => void; testIds: { searchInput: string } };

/**
 * Kept outside the component, so that each render passes the same two objects.
 */
const NO_MARGIN = { marginTop: 0 };
const HEIGHT = { height: 40 };

/** Looks like a search field and leads to the search. */
export const FakeInputView = ({ onInputPress, testIds }: FakeInputViewProps) => (
  <BaseInput
    testID={testIds.searchInput}
    value=""
    placeholder={useStrings().homeScreen.searchPlaceholder}
    LeftIcon={SearchIconSVG}
    onLeftIconPress={onInputPress}
    onInputPress={onInputPress}
    inputContainerStyles={NO_MARGIN}
    pressableStyles={HEIGHT}
  />
);

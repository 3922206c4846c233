/*
 * Fills the shared SubHeader with the older search screen's title, back icon stroke and test id;
 * going back is left to SubHeader, as no handler is passed.
 */
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { searchScreenTestIds } from '../searchScreenTestIds';

export const SearchScreenHeaderView = () => {
  const styles = useStyles();
  return (
    <SubHeader
      title={useStrings().searchScreen.title}
      titleStyles={styles.title}
      backButtonIconProps={{ strokeWidth: 1.5 }}
      backButtonTestID={searchScreenTestIds.backButton}
    />
  );
};

/**
 * The colour follows the typeface spread, so it wins over any colour in there.
 */
const useStyles = makeLegacyStyles(({ theme: { colors, typefaces } }) => ({
  title: { ...typefaces.subheading.md, color: colors.product.text.primary },
}));

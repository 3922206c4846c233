/*
 * Fills the free room with a small picture, a title and one button, whose press goes straight to
 * the caller. The themed styles also say which of two pictures to use, so both change together
 * with the theme.
 */
import { View } from 'react-native';
import { EmptyView } from '#/legacy-ui/components/screens/EmptyView';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { watchlistScreenTestIds } from './watchlistScreenTestIds';

type WatchlistEmptyViewProps = { title: string; buttonText: string; onPress: () => void };

/**
 * Both pictures are looked up once at load, and the render picks between them.
 */
const { PortfolioNotLoggedInErrorDark, PortfolioNotLoggedInErrorLight } = illustrationRegistry;

/**
 * Kept outside the component, so that each render passes the same object.
 */
const PICTURE = { width: 80, height: 80 };

/** Stands in place of lists or instruments that the user has yet to add. */
export const WatchlistEmptyView = ({ title, buttonText, onPress }: WatchlistEmptyViewProps) => {
  const styles = useStyles();
  return (
    <View role="status" style={styles.room}>
      <EmptyView
        testID={watchlistScreenTestIds.emptyWatchlistView.view}
        Image={styles.isDark ? PortfolioNotLoggedInErrorDark : PortfolioNotLoggedInErrorLight}
        imageStyle={PICTURE}
        title={title}
        titleStyle={styles.title}
        buttonText={buttonText}
        buttonSize="Small"
        buttonStyle={styles.button}
        buttonTextStyles={styles.buttonText}
        onPress={onPress}
        textContainerStyle={styles.text}
      />
    </View>
  );
};

/**
 * The result holds more than styles: isDark is a plain boolean, passed along so that the component
 * needs no second look at the theme.
 */
const useStyles = makeStyles(({ theme: { colors, dark, spacing, typeface } }) => ({
  isDark: dark,
  room: { flex: 1, justifyContent: 'center', padding: spacing[16] },
  text: { paddingTop: spacing[16] },
  title: { ...typeface.body.xs, color: colors.text.secondary },
  button: { backgroundColor: colors.surface.fixed.brand.default },
  buttonText: { color: colors.text.fixed.inverse.primary },
}));

/*
 * Tells the user of the older history that it could not be read and offers a button to try again.
 * It neither loads nor knows what failed: the caller decides what `onReload` does, and the texts
 * come from the strings of the current language. Colours and type come from the legacy theme
 * through `stylesCreator`.
 */
import { View } from 'react-native';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { ErrorIconSVG } from '#/legacy-ui/components/icons/legacyIcons';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { useStrings } from '#/localisation/useStrings';
import { Text } from '#/platform/text/Text';
import type { HistoryListTestIds } from './historyTestIdsLegacy';

/**
 * The ids come from outside because the same view serves several lists, each with ids of its own.
 */
type ConnectionFailureViewProps = { testIds: HistoryListTestIds['connectionFailure']; onReload: () => void };

/** Nothing of the history could be read. */
export const ConnectionFailureView = ({ testIds, onReload }: ConnectionFailureViewProps) => {
  // `theme` is needed beside `styles` because the icon takes its colour as a prop and not through
  // a style.
  const { theme, styles } = useTheme(stylesCreator);
  const texts = useStrings().historyScreen.connectionFailure;
  return (
    <View style={styles.column}>
      <View testID={testIds.icon} style={styles.circle}>
        <ErrorIconSVG width={32} fillSecondary={theme.colors.product.text.strong} />
      </View>
      <Text testID={testIds.title} style={styles.title}>
        {texts.title}
      </Text>
      <Text testID={testIds.description} style={styles.description}>
        {texts.description}
      </Text>
      <BaseButton testID={testIds.reload} buttonSize="Medium" text={texts.reload} onPress={onReload} />
    </View>
  );
};

/**
 * Called with the theme, so colours follow it. The radius of 30 is half of the 60 by 60 box, which
 * makes it a circle; the three numbers have to change together.
 */
const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    column: { alignItems: 'center', paddingTop: 32 },
    circle: {
      width: 60,
      height: 60,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 30,
      backgroundColor: product.surface.tonal.default,
    },
    title: { ...typeface.title.m, marginTop: 24, textAlign: 'center', color: product.text.strong },
    description: {
      ...typeface.body.m,
      marginTop: 8,
      marginBottom: 24,
      textAlign: 'center',
      color: product.text.subdued,
    },
  }) as const;

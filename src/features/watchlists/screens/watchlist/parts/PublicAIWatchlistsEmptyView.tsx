/*
 * Tells the user that a list has no instruments and offers one button, whose effect is left to the
 * caller through onPress. It takes its texts from the translations and keeps no state.
 */
import { StyleSheet, View } from 'react-native';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { ListRetrievingErrorsIllustration } from '#/legacy-ui/illustrations/ListRetrievingErrorsIllustration';
import { useStrings } from '#/localisation/useStrings';
import { spacing } from '#/ui-kit/tokens/layout';

/**
 * Spread into the illustration as its width and height.
 */
const PICTURE = { width: 64, height: 64 };

/** A list that the broker fills has come without instruments. */
export const PublicAIWatchlistsEmptyView = ({ onPress }: { onPress: () => void }) => {
  const { title, description, button } = useStrings().watchlistsScreen.emptyPublicAiWatchlist;
  return (
    <View role="status" style={styles.room}>
      <BaseActionIconView
        Icon={<ListRetrievingErrorsIllustration {...PICTURE} />}
        title={title}
        subtitle={description}
        buttonTitle={button}
        onPress={onPress}
      />
    </View>
  );
};

/**
 * Fills the space it is given and centres the message in it, so the parent needs a height of its
 * own.
 */
const styles = StyleSheet.create({ room: { flex: 1, justifyContent: 'center', padding: spacing[32] } });

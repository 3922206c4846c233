import { StyleSheet, View } from 'react-native';
import { BaseActionIconView } from '#/legacy-ui/components/screens/BaseActionIconView';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { ListRetrievingErrorsLight } from '#/legacy-ui/illustrations/ListRetrievingErrorsLight';
import { useStrings } from '#/localisation/useStrings';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';

const PICTURE = { width: 64, height: 64 };

/** A list that the broker fills has come without instruments. */
export const PublicAIWatchlistsEmptyView = ({ onPress }: { onPress: () => void }) => {
  const { title, description, button } = useStrings().watchlistsScreen.emptyPublicAiWatchlist;
  const Picture = useUIKitTheme().dark ? ListRetrievingErrorsDark : ListRetrievingErrorsLight;
  return (
    <View role="status" style={styles.room}>
      <BaseActionIconView
        Icon={<Picture {...PICTURE} />}
        title={title}
        subtitle={description}
        buttonTitle={button}
        onPress={onPress}
      />
    </View>
  );
};

const styles = StyleSheet.create({ room: { flex: 1, justifyContent: 'center', padding: spacing[32] } });

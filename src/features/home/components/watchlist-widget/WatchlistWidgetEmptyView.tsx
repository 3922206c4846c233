import { View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { WidgetLinkView } from '../widget/WidgetLinkView';
import { watchlistWidgetTestIds } from './watchlistWidgetTestIds';

const { WatchlitEmpty } = illustrationRegistry;
const { container, createButton } = watchlistWidgetTestIds.empty;

/** For who has no list at all. */
export const WatchlistWidgetEmptyView = ({
  onPressCreateWatchlist,
}: {
  onPressCreateWatchlist: () => void;
}) => {
  const styles = useStyles();
  const { createWatchlist, empty } = useStrings().homeScreen.watchlistWidget;
  return (
    <View testID={container} role="status" style={styles.row}>
      <WatchlitEmpty width={60} height={60} />
      <View style={styles.texts}>
        <TextView preset="Body/SM" numberOfLines={2}>
          {empty}
        </TextView>
        <WidgetLinkView
          text={createWatchlist}
          color="primary"
          onPress={onPressCreateWatchlist}
          testID={createButton}
        />
      </View>
    </View>
  );
};

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[16] },
  texts: { flex: 1, alignItems: 'flex-start' },
}));

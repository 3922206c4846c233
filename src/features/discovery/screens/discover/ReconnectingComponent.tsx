/*
 * Lays a notice over the bottom edge of the feed while the connector's socket is in a state other
 * than connected. As an observer it renders again when that state changes, and it takes no
 * touches, so the feed beneath can still be used.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** Says over the feed that its prices stand still. It moves nothing when it comes or goes. */
export const ReconnectingComponent = observer(() => {
  const { localeStore, networkStore } = useStores();
  const styles = useStyles();
  // Both hooks run before this return, so their order stays the same whether the notice shows or
  // not.
  if (networkStore.connectorWebSocketClient.state === 'connected') return null;
  return (
    <View role="status" pointerEvents="none" style={styles.place}>
      <TextView preset="Body/XS" align="center" style={styles.notice}>
        {localeStore.strings.marketsScreen.reconnecting}
      </TextView>
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  place: { position: 'absolute', bottom: 0, left: 0, right: 0, alignItems: 'center', padding: spacing[8] },
  notice: {
    paddingHorizontal: spacing[12],
    paddingVertical: spacing[4],
    borderRadius: radius.md,
    overflow: 'hidden',
    color: colors.text.warning.default,
    backgroundColor: colors.surface.secondary,
  },
}));

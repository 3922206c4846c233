import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { useStores } from '#/root/useStores';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

const CLOSE_SLOP = 20;

/** Over the page on which a deposit is paid, where that is a screen of the app. */
export const QuickDepositScaHeaderView = observer(() => {
  const styles = useStyles();
  const { texts } = useKit();
  const { localeStore, navigationStore } = useStores();
  return (
    <View style={styles.header}>
      <AppBarView
        centralComponent={
          <TextView preset="Heading/MD" accessibilityRole="header" align="center" numberOfLines={1}>
            {localeStore.strings.quickDeposit.title}
          </TextView>
        }
        rightComponent={
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={texts.close}
            hitSlop={CLOSE_SLOP}
            onPress={navigationStore.goBack}
          >
            <IconView icon="Close" size={24} />
          </Pressable>
        }
      />
    </View>
  );
});

const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  header: { paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
}));

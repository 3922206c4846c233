/*
 * Draws a title bar with a close button on the right that goes back in the navigation. It shows no
 * balance and takes no props, since the title and the navigation come from the stores. Being an
 * observer, it follows a change of the localised title.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { useStores } from '#/root/useStores';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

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
          <IconButtonView
            accessibilityLabel={texts.close}
            icon="Close"
            hitSlop={20}
            onPress={navigationStore.goBack}
          />
        }
      />
    </View>
  );
});

/**
 * The safe padding is inside the coloured view, so the background also fills the strip above the
 * bar.
 */
const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  header: { paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
}));

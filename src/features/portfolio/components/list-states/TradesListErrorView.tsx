/*
 * Draws a centred picture and title that say the trades could not be loaded. It takes no model and
 * no handler: whoever renders it has already decided that there is a failure, and can only adjust
 * the styles.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { ListRetrievingErrorsIllustration } from '#/legacy-ui/illustrations/ListRetrievingErrorsIllustration';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { listStateTestIds } from './listStateTestIds';

/**
 * containerStyle stands after the column's own style and wins property by property: a padding
 * given there replaces the column's, while the centring stays.
 */
export type TradesListErrorStyles = {
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
};

/** It offers no retry: the portfolio comes back by itself. */
export const TradesListErrorView = observer(({ containerStyle, titleStyle }: TradesListErrorStyles) => {
  const { t } = useStores().localeStore;
  return (
    <View style={[styles.column, containerStyle]}>
      <ListRetrievingErrorsIllustration />
      <TextView
        preset="Label/MD"
        align="center"
        testID={`${listStateTestIds.consolidatedFailedToLoad.name}.title`}
        style={titleStyle}
      >
        {t('portfolioScreen.consolidatedFailedToLoad.title')}
      </TextView>
    </View>
  );
});

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center', gap: spacing[8], padding: spacing[16] },
});

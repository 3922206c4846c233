/*
 * Draws the editor's top: a bar with a close button, the market's state and the title, and under
 * it the current market price. All of it but the exit handler and the label for closing comes from
 * the view model. Because the price is read here, in an observer of its own, a tick does not
 * redraw the screen or the form, which receive the same view model but do not read that price.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { StatusMarketIcon } from '../../../components/status/StatusMarketIcon';
import type { CreatePriceAlertViewModel } from '../../../view-models/editor/CreatePriceAlertViewModel';
import { priceAlertScreenTestIds as testIds } from '../priceAlertScreenTestIds';

type HeaderPriceAlertViewProps = { viewModel: CreatePriceAlertViewModel; onPressExit: () => void };

/**
 * Widens the touch area by 12 on each side, 24 in width and in height, without changing how the
 * button looks.
 */
const CLOSE_SLOP = 12;

/** Of the editor, this alone is drawn with every price. */
export const HeaderPriceAlertView = observer(({ viewModel, onPressExit }: HeaderPriceAlertViewProps) => {
  const styles = useStyles();
  const { texts } = useKit();
  // While market data load, the icon is told it is disabled, whatever the open flag says at that
  // time.
  const { isMarketDataLoading, isMarketOpen, title } = viewModel;
  return (
    <View testID={testIds.header} style={styles.header}>
      <AppBarView
        leftComponent={
          <IconButtonView
            testID={testIds.closeButton}
            icon="Close"
            strokeWidth={1.5}
            accessibilityLabel={texts.close}
            hitSlop={CLOSE_SLOP}
            onPress={onPressExit}
          />
        }
        centralComponent={
          <View style={styles.title}>
            <StatusMarketIcon isActive={isMarketOpen} isDisable={isMarketDataLoading} />
            <TextView preset="Heading/MD" accessibilityRole="header" numberOfLines={1} style={styles.name}>
              {title}
            </TextView>
          </View>
        }
      />
      <NumberView value={viewModel.formattedMarketPrice} style={styles.price} />
    </View>
  );
});

/**
 * The header adds the top inset itself, since the screen around it sets no padding. The name may
 * shrink, so a long title is cut to its one line instead of pushing the bar's contents out of
 * place.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface }, safePaddings }) => ({
  header: { paddingTop: safePaddings.paddingTop, paddingBottom: spacing[8] },
  title: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  name: { flexShrink: 1 },
  price: { ...typeface.subheading.xs, color: colors.text.secondary, textAlign: 'center' },
}));

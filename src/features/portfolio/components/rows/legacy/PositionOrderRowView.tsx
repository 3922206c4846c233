/*
 * Builds the older group row on the same frame as the newer ones: a badge with the number of
 * trades in front, the symbol, then the profit and an arrow, and the close button last. What
 * appears depends on the props given, so one component serves positions, which have a profit, and
 * orders, which may have none. The profit is resolved in a small observer of its own, so a new
 * figure does not redraw the badge and the buttons.
 */
import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { useStores } from '#/root/useStores';
import { type Derived, resolveDerived } from '#/state/Derived';
import { IconView } from '#/ui-kit/components/icons/IconView';
import type { TrendStatus } from '#/ui-kit/components/symbol-rows/symbolRowStyles';
import { TradingChipView } from '#/ui-kit/components/symbol-rows/TradingChipView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { PortfolioRowCloseButtonView } from '../PortfolioRowCloseButtonView';
import { type RowSpacing, TradeRowFrameView } from '../TradeRowFrameView';

/**
 * Overrides from the caller. The container and badge styles come after the row's own in their
 * style arrays, so they win where both set the same property.
 */
export type PositionOrderRowStyles = {
  containerStyle?: StyleProp<ViewStyle>;
  countContainerStyle?: StyleProp<ViewStyle>;
  textStyles?: Partial<Record<'countStyle' | 'symbolTextStyle' | 'trendTextStyle', StyleProp<TextStyle>>>;
};

/**
 * Children stand between the row and the close button, outside the part that can be pressed.
 */
type PositionOrderRowViewProps = PropsWithChildren<
  PositionOrderRowStyles &
    RowSpacing & {
      /**
       * Shown as it is, so 0 still draws a badge with "0".
       */
      count: number;
      symbol: string;
      /** The profit. Without it there is no chip. */
      value?: Derived<string>;
      /**
       * Matters just where there is a `value`, and is `neutral` if left out.
       */
      status?: Derived<TrendStatus>;
      /**
       * A closed market puts a status on the row; an open one passes undefined, so no status is
       * given.
       */
      isMarketClosed: (symbol: string) => boolean;
      /** Without it the row cannot be pressed, and has no arrow. */
      onPress?: () => void;
      /**
       * Without it there is no close button.
       */
      onClose?: () => void;
      /**
       * Any of them may be missing. The delete button then falls back to a fixed id, which is the
       * same in every row, while the other parts go without one.
       */
      testIds?: Partial<Record<'pressable' | 'count' | 'symbol' | 'profit' | 'deleteButton', string>>;
    }
>;

/**
 * Both may be plain values or functions. A function counts as present before it is called, so a
 * row given one keeps its chip whatever text comes out.
 */
type LiveChipProps = {
  value: Derived<string>;
  status: Derived<TrendStatus>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** All that draws again with a new profit. */
const LiveChip = observer(({ value, status, ...look }: LiveChipProps) => (
  <TradingChipView {...look} value={resolveDerived(value)} status={resolveDerived(status)} />
));

/** The older row of one symbol's positions or orders, with their number on a badge. */
export const PositionOrderRowView = observer(
  ({
    count,
    symbol,
    value,
    status = 'neutral',
    isMarketClosed,
    onPress,
    onClose,
    testIds,
    containerStyle,
    countContainerStyle,
    textStyles,
    isCompact,
    isLastItem,
    children,
  }: PositionOrderRowViewProps) => {
    const { strings } = useStores().localeStore;
    const { colors } = useUIKitTheme();
    // The arrow is tied to `onPress`, so it shows exactly when the row leads somewhere. It is
    // drawn for left-to-right reading and flipped for right-to-left.
    return (
      <TradeRowFrameView
        testID={testIds?.pressable}
        onPress={onPress}
        leadingElement={
          <View
            style={[styles.badge, { backgroundColor: colors.surface.tonal.default }, countContainerStyle]}
          >
            <TextView preset="Label/MD" testID={testIds?.count} style={textStyles?.countStyle}>
              {count}
            </TextView>
          </View>
        }
        name={symbol}
        nameTestID={testIds?.symbol}
        nameTextStyle={textStyles?.symbolTextStyle}
        marketStatus={isMarketClosed(symbol) ? 'market-closed' : undefined}
        chipElement={
          <>
            {!!value && (
              <LiveChip
                {...{ value, status }}
                textStyle={textStyles?.trendTextStyle}
                testID={testIds?.profit}
              />
            )}
            {onPress && (
              <IconView
                icon="ChevronRight"
                size={16}
                tint={colors.icon.secondary}
                style={isRTL && styles.mirrored}
              />
            )}
          </>
        }
        style={containerStyle}
        {...{ isCompact, isLastItem }}
      >
        {children}
        {onClose && (
          <PortfolioRowCloseButtonView
            testID={testIds?.deleteButton ?? 'PositionOrderRowView.closeButton'}
            accessibilityLabel={`${strings.kit.close}: ${symbol}`}
            onPress={onClose}
          />
        )}
      </TradeRowFrameView>
    );
  },
);

/**
 * The badge has minimum sizes and no fixed ones, so one digit sits in a square of 30 by 30.
 * Mirroring scales the arrow by -1 across its width, which leaves its size alone.
 */
const styles = StyleSheet.create({
  // It grows with a third digit and with large text.
  badge: {
    minWidth: 30,
    minHeight: 30,
    paddingHorizontal: spacing[4],
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
  },
  mirrored: { transform: [{ scaleX: -1 }] },
});

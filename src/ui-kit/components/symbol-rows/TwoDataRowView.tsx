/*
 * Lays out a row with an optional leading element, the market status, the names, one price with
 * its change, and an action at the end. The caller can replace the names and the action with
 * elements of its own. There are two loading states: one placeholder stands for the whole row, the
 * other is passed down to the price column, so the names stay readable. The box around it is told
 * whether there is an action, as it takes the press on the row.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';
import { spacing } from '#/ui-kit/tokens/layout';
import type { IconName } from '../icons/iconList';
import { MarketStatusDotView } from './MarketStatusDotView';
import { NameColumnView } from './NameColumnView';
import { PriceColumnView } from './PriceColumnView';
import { RowActionView } from './RowActionView';
import { RowBoxView } from './RowBoxView';
import { SYMBOL_ROW_HORIZONTAL_PADDING, type TrendStatus } from './symbolRowStyles';

export type TwoDataRowViewProps = {
  name?: string;
  description?: string;
  price?: string;
  changePercent?: string;
  changeStatus?: TrendStatus;
  marketStatus?: MarketStatus;
  leadingElement?: ReactNode;
  /** Stands in place of name and description. */
  contentElement?: ReactNode;
  /** Stands in place of the icon button. */
  actionElement?: ReactNode;
  /**
   * Not enough by itself: the button also needs `onActionPress` or `alwaysShowAction`.
   */
  actionIcon?: IconName;
  /** What the icon button does, for screen readers. */
  actionLabel?: string;
  onActionPress?: () => void;
  onPress?: () => void;
  alwaysShowAction?: boolean;
  isLoading?: boolean;
  LoadingPlaceholder?: ReactNode;
  /** Stands in place of the price alone. */
  PriceLoadingPlaceholder?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** An instrument with one price and its change. */
export const TwoDataRowView = ({
  name,
  description,
  price,
  changePercent,
  changeStatus,
  marketStatus,
  leadingElement,
  contentElement,
  actionElement,
  actionIcon,
  actionLabel,
  onActionPress,
  onPress,
  alwaysShowAction = false,
  isLoading = false,
  LoadingPlaceholder,
  PriceLoadingPlaceholder,
  style,
  testID,
}: TwoDataRowViewProps) => {
  // This comes before everything else, so `LoadingPlaceholder` wins when `PriceLoadingPlaceholder`
  // is given too.
  if (isLoading && LoadingPlaceholder) return LoadingPlaceholder;
  // An `actionElement` wins over the icon. Only null and undefined fall through to the icon, so
  // passing `false` leaves the row without any action. With the icon 'Close', no handler and
  // `alwaysShowAction` false, the result is `false`, which React draws as nothing.
  const action =
    actionElement ??
    (actionIcon && (onActionPress || alwaysShowAction) && (
      <RowActionView
        icon={actionIcon}
        label={actionLabel}
        onPress={onActionPress}
        testID={testID && `${testID}.action`}
      />
    ));
  // `action` can be an element, `false` or undefined, hence the `!!` for `hasAction`. A
  // `contentElement` replaces the names but not the status dot, which stays in front of it.
  // `isLoading` still goes to the price column, since this point is also reached while loading
  // without a `LoadingPlaceholder`.
  return (
    <RowBoxView testID={testID} onPress={onPress} hasAction={!!action} style={[styles.row, style]}>
      {leadingElement}
      <View style={styles.main}>
        {marketStatus && (
          <View style={styles.status}>
            <MarketStatusDotView status={marketStatus} />
          </View>
        )}
        {contentElement ?? (
          <NameColumnView name={name} description={description} style={styles.names} testID={testID} />
        )}
      </View>
      <PriceColumnView
        price={price}
        changePercent={changePercent}
        changeStatus={changeStatus}
        isLoading={isLoading}
        LoadingPlaceholder={PriceLoadingPlaceholder}
        testID={testID && `${testID}.price`}
      />
      {action}
    </RowBoxView>
  );
};

/**
 * `main` takes the width that the price and the action leave, and `names` takes what the dot
 * leaves of that.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: SYMBOL_ROW_HORIZONTAL_PADDING, gap: spacing[16] },
  main: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', gap: spacing[8] },
  // Beside the first line.
  status: { marginTop: spacing[2] },
  names: { flex: 1 },
});

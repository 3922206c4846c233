/*
 * Lays out one row from start to end: a leading element, the name over its description, a chip
 * with a figure, and an action. Elements of the caller's own can take the place of the names, the
 * chip and the action, and then win over the plain props for that part. Height and presses are
 * left to `RowBoxView`, which is also told whether there is an action.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';
import { spacing } from '#/ui-kit/tokens/layout';
import type { IconName } from '../icons/iconList';
import { TextView } from '../text/TextView';
import { MarketStatusView } from './MarketStatusView';
import { RowActionView } from './RowActionView';
import { RowBoxView } from './RowBoxView';
import { getNameFit, type TrendStatus } from './symbolRowStyles';
import { TradingChipView } from './TradingChipView';

export type OneDataRowViewProps = {
  name?: string;
  description?: string;
  /**
   * Puts a dot before the name or the `contentElement`; without it the description is not
   * indented.
   */
  marketStatus?: MarketStatus;
  leadingElement?: ReactNode;
  /** Stands in place of name and description. */
  contentElement?: ReactNode;
  /** Stands in place of the chip, for one that follows its figure by itself. */
  chipElement?: ReactNode;
  /**
   * Without a value there is no chip, whatever `chipStatus` says.
   */
  chipValue?: string;
  chipStatus?: TrendStatus;
  nameTextStyle?: StyleProp<TextStyle>;
  chipTextStyle?: StyleProp<TextStyle>;
  /** Stands in place of the icon button. */
  actionElement?: ReactNode;
  /**
   * Shows a button only together with `onActionPress`; either one alone draws none.
   */
  actionIcon?: IconName;
  /** What the icon button does, for screen readers. */
  actionLabel?: string;
  onActionPress?: () => void;
  onPress?: () => void;
  /**
   * Has an effect only together with `LoadingPlaceholder`; otherwise the row is drawn with what it
   * has.
   */
  isLoading?: boolean;
  LoadingPlaceholder?: ReactNode;
  /**
   * Sets the space below the row to `spacing[12]` in place of the gap that rows share.
   */
  isCompact?: boolean;
  /**
   * Takes away the space below the row. It wins over `isCompact`, as its style comes later.
   */
  isLastItem?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /**
   * This id and those below default to the row's with an ending: `order` gives `order.name`.
   * Without a row id they stay undefined.
   */
  nameTestID?: string;
  descriptionTestID?: string;
  chipTestID?: string;
  actionTestID?: string;
};

/** A position or an order: what it is, and its profit. */
export const OneDataRowView = ({
  name,
  description,
  marketStatus,
  leadingElement,
  contentElement,
  chipElement,
  chipValue,
  chipStatus = 'neutral',
  nameTextStyle,
  chipTextStyle,
  actionElement,
  actionIcon,
  actionLabel,
  onActionPress,
  onPress,
  isLoading = false,
  LoadingPlaceholder,
  isCompact = false,
  isLastItem = false,
  style,
  testID,
  nameTestID = testID && `${testID}.name`,
  descriptionTestID = testID && `${testID}.description`,
  chipTestID = testID && `${testID}.chip`,
  actionTestID = testID && `${testID}.action`,
}: OneDataRowViewProps) => {
  // The placeholder replaces the whole row, its box included, so `onPress` cannot be reached while
  // loading.
  if (isLoading && LoadingPlaceholder) return LoadingPlaceholder;
  const status = marketStatus && <MarketStatusView status={marketStatus} />;
  // `??` falls through to the icon button on null or undefined only. An `actionElement` of `false`
  // is kept, and so leaves the row without any action. `chipElement` works the same way for the
  // chip.
  const action =
    actionElement ??
    (actionIcon && onActionPress && (
      <RowActionView icon={actionIcon} label={actionLabel} onPress={onActionPress} testID={actionTestID} />
    ));
  // With an action a pressable row is no longer one single element for screen readers, or the
  // button inside could not be reached. The caller's `style` comes last and can override the
  // margins set here.
  return (
    <RowBoxView
      testID={testID}
      onPress={onPress}
      hasAction={!!action}
      style={[styles.row, isCompact && styles.compact, isLastItem && styles.last, style]}
    >
      {leadingElement}
      {contentElement ? (
        <View style={styles.content}>
          {status}
          {contentElement}
        </View>
      ) : (
        <View style={styles.names}>
          <View style={styles.firstLine}>
            {status}
            {name && (
              <TextView
                preset="Label/SM"
                numberOfLines={1}
                ellipsizeMode="tail"
                {...getNameFit(name)}
                testID={nameTestID}
                style={[styles.name, nameTextStyle]}
              >
                {name}
              </TextView>
            )}
          </View>
          {description && (
            <TextView
              preset="Body/XS"
              color="secondary"
              numberOfLines={1}
              ellipsizeMode="tail"
              testID={descriptionTestID}
              style={marketStatus && styles.indented}
            >
              {description}
            </TextView>
          )}
        </View>
      )}
      {chipElement ??
        (chipValue && (
          <TradingChipView
            value={chipValue}
            status={chipStatus}
            textStyle={chipTextStyle}
            testID={chipTestID}
          />
        ))}
      {action}
    </RowBoxView>
  );
};

/**
 * The dot is 12 wide and the gap after it is `spacing[4]`, which together make the `spacing[16]`
 * of the indent. If one of them changes, the indent has to follow.
 */
const styles = StyleSheet.create({
  row: { gap: spacing[12] },
  compact: { marginBottom: spacing[12] },
  last: { marginBottom: spacing[0] },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  names: { flex: 1, justifyContent: 'center' },
  firstLine: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  name: { flexShrink: 1 },
  // Starts under the name, not under the dot.
  indented: { marginStart: spacing[16] },
});

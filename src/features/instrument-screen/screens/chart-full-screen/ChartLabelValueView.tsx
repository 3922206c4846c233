/*
 * Stacks two rows, a label and a number, each with room for something extra after its text. A row
 * becomes a button just when it gets a handler, so the same view serves plain figures and ones
 * that can be tapped. The value may come as a function, which is resolved while this observer
 * renders; a change then redraws this figure and not its parent.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { type Derived, resolveDerived } from '#/state/Derived';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type ChartLabelValueViewProps = {
  label: string;
  /**
   * Pass a function for a value that changes often, so that it is read here and not in the parent.
   */
  value: Derived<string>;
  onLabelPress?: () => void;
  onValuePress?: () => void;
  labelChildren?: ReactNode;
  valueChildren?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  valueStyle?: StyleProp<TextStyle>;
  testID: string;
};

/**
 * Without a handler it is a plain view, so a screen reader does not announce a button that does
 * nothing. Both forms share one style, and the layout stays the same when a handler comes or goes.
 */
const Row = ({ onPress, children }: { onPress: (() => void) | undefined; children: ReactNode }) => {
  const { row } = useStyles();
  return onPress ? (
    <Pressable accessibilityRole="button" hitSlop={6} onPress={onPress} style={row}>
      {children}
    </Pressable>
  ) : (
    <View style={row}>{children}</View>
  );
};

/** A figure under its name. Either can lead on. */
export const ChartLabelValueView = observer(
  ({
    label,
    value,
    onLabelPress,
    onValuePress,
    labelChildren,
    valueChildren,
    containerStyle,
    valueStyle,
    testID,
  }: ChartLabelValueViewProps) => {
    const styles = useStyles();
    return (
      <View testID={testID} style={[styles.column, containerStyle]}>
        <Row onPress={onLabelPress}>
          <TextView preset="Body/XS" color="secondary" style={styles.text}>
            {label}
          </TextView>
          {labelChildren}
        </Row>
        <Row onPress={onValuePress}>
          <NumberView
            testID={`${testID}.value`}
            value={resolveDerived(value)}
            style={[styles.value, valueStyle]}
          />
          {valueChildren}
        </Row>
      </View>
    );
  },
);

/**
 * Column and text may both shrink, so a long label gives way to its neighbours and to the icon
 * after it.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, typeface } }) => ({
  column: { flexShrink: 1, alignItems: 'flex-start', gap: spacing[4] },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  text: { flexShrink: 1 },
  value: { ...typeface.label.xs, color: colors.text.primary },
}));

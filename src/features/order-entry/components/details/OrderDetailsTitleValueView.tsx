/*
 * Lays out a figure with its title on one line, an optional second figure after it, and any
 * children underneath. Given a press handler, the line becomes a button with a help icon; without
 * one it is a plain view. Figures that are functions pass through unresolved to small observers,
 * so this component need not be one itself.
 */
import { observer } from 'mobx-react-lite';
import type { PropsWithChildren } from 'react';
import { type TextStyle, View } from 'react-native';
import { Pressable } from '#/platform/controls/Pressable';
import { type Derived, resolveDerived } from '#/state/Derived';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView, type TextViewProps } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type OrderDetailsTitleValueViewProps = PropsWithChildren<{
  title?: string;
  value: Derived<string>;
  /** Follows the value. */
  extraValue?: Derived<string>;
  /** Opens and closes what lies under the line. */
  onPress?: () => void;
  /**
   * Tells assistive technology whether the line is expanded. It hides nothing: the parent decides
   * whether there are children.
   */
  isOpen?: boolean;
  /**
   * Stem of the ids inside: ".label", ".value" and ".extraValue" are added to it.
   */
  testID: string;
}>;

/**
 * Ties the help icon to the last word of the title, so that a title that wraps does not leave the
 * icon alone on a new line.
 */
const NO_BREAK_SPACE = '\u00A0';
/**
 * Digits of equal width keep a figure from shifting sideways as it changes.
 */
const FIGURES: TextStyle = { flexShrink: 1, fontVariant: ['tabular-nums'] };

/** Prices move it, so it draws alone. */
const FigureView = observer(({ value, ...props }: TextViewProps & { value: Derived<string> }) => (
  <TextView {...props} preset="Body/SM" align="right" numberOfLines={1} style={FIGURES}>
    {resolveDerived(value)}
  </TextView>
));

/** One figure of an order. Its children lie under the line. */
export const OrderDetailsTitleValueView = ({
  title,
  value,
  extraValue,
  onPress,
  isOpen,
  testID,
  children,
}: OrderDetailsTitleValueViewProps) => {
  const styles = useStyles();
  // Built once, since the same content goes into either the button or the plain view. Without a
  // title, the automatic margin still holds the figures at the end.
  const line = (
    <>
      {title && (
        <TextView testID={`${testID}.label`} preset="Body/SM" color="secondary" style={styles.title}>
          {title}
          {onPress && (
            <>
              {NO_BREAK_SPACE}
              <IconView icon="Help" size={16} tint={styles.iconColor} style={styles.icon} />
            </>
          )}
        </TextView>
      )}
      <View style={styles.values}>
        <FigureView testID={`${testID}.value`} value={value} />
        {extraValue && <FigureView testID={`${testID}.extraValue`} color="secondary" value={extraValue} />}
      </View>
    </>
  );
  // The children lie outside the button, so a tap on the opened details does not close them.
  return (
    <View testID={testID} style={styles.row}>
      {onPress ? (
        <Pressable
          accessibilityRole="button"
          accessibilityState={{ expanded: isOpen }}
          hitSlop={TOUCH_MARGIN}
          onPress={onPress}
          style={({ pressed }) => [styles.line, pressed && styles.pressed]}
        >
          {line}
        </Pressable>
      ) : (
        <View style={styles.line}>{line}</View>
      )}
      {children}
    </View>
  );
};

/** Half of the gap between two rows. */
const TOUCH_MARGIN = { top: 8, bottom: 8 };

const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconColor: colors.icon.secondary,
  row: { gap: spacing[8] },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  pressed: { opacity: 0.6 },
  title: { flexShrink: 1 },
  icon: { top: 3 },
  // A figure is never cut. Its title makes room.
  values: { maxWidth: '70%', marginStart: 'auto', flexDirection: 'row', gap: spacing[4] },
}));

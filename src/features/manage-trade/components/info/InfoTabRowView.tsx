/*
 * Prepares one label and value for DetailRowView, which does the drawing and resolves the value.
 * Without onPress the label goes down as a string, and DetailRowView wraps it in its own text.
 * With onPress it becomes a button with an information icon, which DetailRowView puts in place as
 * it is.
 */
import { Pressable } from '#/platform/controls/Pressable';
import type { Derived } from '#/state/Derived';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import type { TextColorName } from '#/ui-kit/components/text/textStyles';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { DetailRowView } from '../details/DetailRowView';

type InfoTabRowViewProps = {
  testID: string;
  label: string;
  value: Derived<string>;
  valueColor?: Derived<TextColorName | undefined>;
  /** Explains the figure. */
  onPress?: () => void;
};

/** One figure of a trade. */
export const InfoTabRowView = ({ testID, label, value, valueColor, onPress }: InfoTabRowViewProps) => {
  const styles = useStyles();
  // Only the label takes the press, not the value beside it. The test ids grow from one stem: for
  // 'x' the button is 'x.label', and DetailRowView names the figure 'x.value'.
  return (
    <DetailRowView
      testID={testID}
      label={
        onPress ? (
          <Pressable
            testID={`${testID}.label`}
            accessibilityRole="button"
            hitSlop={styles.touchMargin}
            onPress={onPress}
            style={({ pressed }) => [styles.label, pressed && styles.pressed]}
          >
            <TextView preset="Body/SM" style={styles.text}>
              {label}
            </TextView>
            <IconView icon="Information" size={12} tint={styles.iconColor} />
          </Pressable>
        ) : (
          label
        )
      }
      value={value}
      valueColor={valueColor}
    />
  );
};

/**
 * iconColor and touchMargin are values for props, not styles. The margin widens the area that
 * takes a touch without moving anything in the row.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconColor: colors.icon.secondary,
  touchMargin: spacing[8],
  label: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  text: { flexShrink: 1 },
  pressed: { opacity: 0.5 },
}));

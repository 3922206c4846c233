/*
 * Draws a title and a figure, with a box of explanation below while isExpanded is true. The figure
 * is resolved inside the observer, so a change in an observable behind it redraws this row and
 * need not redraw its parent. The press is only reported through onInfoPress; the parent must pass
 * a new isExpanded for the box to open or close.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { DEFAULT_VALUE } from '#/features/trading/view-models/MarginDetailsViewModel';
import { LabelValueView } from '#/legacy-ui/components/inputs/LabelValueView';
import { type Derived, resolveDerived } from '#/state/Derived';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type MarginRequiredNotionalRowViewProps = {
  testID: string;
  title: string;
  /**
   * Undefined is allowed and shows DEFAULT_VALUE. An empty string is not replaced, because ??
   * steps in for null and undefined only.
   */
  value: Derived<string | undefined>;
  description: string;
  isExpanded: boolean;
  onInfoPress: () => void;
};

/** The notional value. A press on its title unfolds what that is. */
export const MarginRequiredNotionalRowView = observer(
  ({ testID, title, value, description, isExpanded, onInfoPress }: MarginRequiredNotionalRowViewProps) => {
    const styles = useStyles();
    return (
      <View style={styles.row}>
        <LabelValueView
          testID={testID}
          label={title}
          value={resolveDerived(value) ?? DEFAULT_VALUE}
          icon="Information"
          iconSize={12}
          iconTint={styles.iconColor}
          onPress={onInfoPress}
          labelStyle={styles.title}
          valueStyle={styles.value}
        />
        {isExpanded && (
          <View style={styles.box}>
            <TextView testID={`${testID}.description`} preset="Body/XS" color="secondary">
              {description}
            </TextView>
          </View>
        )}
      </View>
    );
  },
);

/**
 * iconColor is a bare colour kept among the styles, since iconTint takes a colour and not a style
 * object.
 */
const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  iconColor: colors.icon.secondary,
  row: { gap: spacing[8] },
  title: { color: colors.text.secondary },
  value: { fontVariant: ['tabular-nums'] },
  box: {
    padding: spacing[12],
    borderWidth: stroke.xs,
    borderColor: colors.stroke.secondary,
    borderRadius: radius.sm,
  },
}));

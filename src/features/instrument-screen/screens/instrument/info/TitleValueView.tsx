/*
 * Lays out one row: title and subtitle on the left, value and EndView on the right, children below
 * and an optional line under it all. Cards, margin tiers and trading conditions are built from it,
 * so a change to its spacing reaches all of them except where they pass a style of their own.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type TitleValueViewProps = PropsWithChildren<{
  title: string;
  subtitle?: string;
  /**
   * Missing and empty are treated alike: no text is drawn, and an EndView can stand alone in its
   * place.
   */
  value?: string;
  /** Follows the value. */
  EndView?: ReactNode;
  showSeparator?: boolean;
  /**
   * Applied after the row's own style, so it wins where both set the same property, such as the
   * vertical padding.
   */
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /**
   * Can override the shrinking of the title's side, for a title that should not give way to a long
   * value.
   */
  titleContainerStyle?: StyleProp<ViewStyle>;
  testID?: string;
}>;

/** One fact of an instrument. Its children lie under the line of title and value. */
export const TitleValueView = ({
  title,
  subtitle,
  value,
  EndView,
  children,
  showSeparator = false,
  style,
  titleStyle,
  titleContainerStyle,
  testID,
}: TitleValueViewProps) => {
  const styles = useStyles();
  // The separator is a sibling of the row and not a child, so its 92% is measured against the
  // parent and is not narrowed by the row's padding.
  return (
    <>
      <View testID={testID} style={[styles.row, style]}>
        <View style={styles.line}>
          <View style={[styles.titles, titleContainerStyle]}>
            <TextView preset="Body/SM" color="secondary" style={titleStyle}>
              {title}
            </TextView>
            {!!subtitle && (
              <TextView preset="Body/XS" color="secondary">
                {subtitle}
              </TextView>
            )}
          </View>
          <View style={styles.end}>
            {!!value && (
              <TextView
                testID={testID && `${testID}.value`}
                preset="Label/SM"
                align="right"
                style={styles.value}
              >
                {value}
              </TextView>
            )}
            {EndView}
          </View>
        </View>
        {children}
      </View>
      {showSeparator && <View style={styles.separator} />}
    </>
  );
};

/**
 * Both sides may shrink, so a long title and a long value share the line and wrap instead of
 * pushing each other out.
 */
const useStyles = makeStyles(({ theme: { colors, spacing, stroke } }) => ({
  row: { paddingHorizontal: spacing[16], paddingVertical: spacing[24] },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing[16] },
  titles: { flexShrink: 1 },
  end: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: spacing[8],
  },
  value: { flexShrink: 1 },
  separator: {
    alignSelf: 'center',
    width: '92%',
    height: stroke.xs,
    backgroundColor: colors.stroke.secondary,
  },
}));

/*
 * Draws a pressable menu row by passing most of its props straight on to the shared redirection
 * row and adding the parts that depend on state: a spinner while loading, a chip or tag beside the
 * label, and a flipped icon in right-to-left layouts. The caller's style comes after the shared
 * menu row style, so it can override the padding and background set there.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { isRTL } from '#/platform/language/layoutDirection';
import { SpinnerView } from '#/ui-kit/components/buttons/SpinnerView';
import { ChipView } from '#/ui-kit/components/chips/ChipView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import { RedirectionRowView } from '#/ui-kit/components/rows/RedirectionRowView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useMenuRowStyle } from './useMenuRowStyle';

type MenuActionRowViewProps = {
  label: string;
  subLabel?: string;
  leftIcon?: IconName;
  /** For icons that point somewhere. */
  mirrorLeftIconForRTL?: boolean;
  accessibilityLabel?: string;
  onPress?: () => void;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  /** Shows a spinner, and takes no taps. */
  isLoading?: boolean;
  /** A word beside the label. */
  chipLabel?: string;
  /** Stands there in its place. */
  labelTag?: ReactNode;
};

/** A row of a menu that leads elsewhere. */
export const MenuActionRowView = ({
  mirrorLeftIconForRTL = false,
  style,
  isLoading = false,
  chipLabel,
  labelTag,
  ...row
}: MenuActionRowViewProps) => {
  const styles = useStyles();
  const rowStyle = useMenuRowStyle();
  const { leftIcon, testID } = row;
  // The suffix is added only when the row has a test id: `menu.about` gives `menu.about.loading`,
  // and a row without one leaves its spinner without one too.
  const spinner = isLoading ? <SpinnerView testID={testID && `${testID}.loading`} /> : undefined;
  // An empty or missing chip label makes this falsy, and `chip || labelTag` then falls through to
  // the tag. When both are given, the chip wins.
  const chip = chipLabel && (
    <ChipView
      testID={testID && `${testID}.chip`}
      preset="active"
      size="Small"
      disabled={false}
      label={chipLabel}
      style={styles.chip}
      labelStyle={styles.chipLabel}
    />
  );
  // The flipped icon element needs three things at once: the caller's wish, a right-to-left layout
  // and an icon. Otherwise a falsy value is passed, while the icon's name still reaches the row
  // among the spread props.
  return (
    <RedirectionRowView
      {...row}
      size="lg"
      pressFeedback="opacity"
      disabled={isLoading}
      leftIconElement={
        mirrorLeftIconForRTL && isRTL && leftIcon && <IconView icon={leftIcon} style={styles.mirrored} />
      }
      labelTag={chip || labelTag}
      rightIconElement={spinner}
      style={[rowStyle, style]}
    />
  );
};

const useStyles = makeStyles(({ theme: { colors } }) => ({
  chip: { alignSelf: 'center', backgroundColor: colors.surface.brand.default },
  chipLabel: { color: colors.text.fixed.inverse.primary },
  mirrored: { transform: [{ scaleX: -1 }] },
}));

/*
 * Draws a row with a coloured stripe at its start, then an optional icon, the texts and an
 * optional action. The colours come from one `BannerStyles` object, which is either the caller's
 * own or looked up from `type` and the current theme. Layout and spacing come from the local
 * styles, and the looked-up parts are laid over them.
 */
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { IconView } from '../icons/IconView';
import type { IconName } from '../icons/iconList';
import { TextView } from '../text/TextView';
import type { TextPreset } from '../text/textStyles';
import { type BannerStyles, type BannerType, getBannerViewTypeStyles } from './bannerStyles';

/**
 * The union at the end makes the compiler ask for `type` or `customStyles`, so a banner without
 * colours can't be written.
 */
export type BannerViewProps = {
  label: string;
  labelPreset?: TextPreset;
  labelTextStyle?: StyleProp<TextStyle>;
  description?: string;
  descriptionPreset?: TextPreset;
  descriptionTextStyle?: StyleProp<TextStyle>;
  icon?: IconName;
  hasBorder?: boolean;
  /** Usually a small button. */
  actionButton?: ReactNode;
  testID?: string;
} & ({ type: BannerType; customStyles?: BannerStyles } | { type?: BannerType; customStyles: BannerStyles });

/** A message in the midst of a screen. */
export const BannerView = ({
  type,
  label,
  labelPreset = 'Label/SM',
  labelTextStyle,
  description,
  descriptionPreset = 'Body/SM',
  descriptionTextStyle,
  icon,
  hasBorder = false,
  customStyles,
  actionButton,
  testID,
}: BannerViewProps) => {
  const styles = useStyles();
  // `customStyles` wins when both are given, and `type` is then ignored. The `!` holds because the
  // props' union requires `type` whenever `customStyles` is absent.
  const look = customStyles ?? getBannerViewTypeStyles(styles.theme, type!);
  return (
    <View testID={testID} style={[styles.box, look.container, hasBorder && styles.border]}>
      <View style={[styles.stripe, look.stroke]} />
      <View style={[styles.content, look.content]}>
        {icon && <IconView icon={icon} size={16} tint={look.tint.color} style={styles.icon} />}
        <View style={[styles.texts, look.texts]}>
          <TextView preset={labelPreset} style={[styles.label, labelTextStyle]}>
            {label}
          </TextView>
          {description && (
            <TextView preset={descriptionPreset} style={descriptionTextStyle}>
              {description}
            </TextView>
          )}
        </View>
        {actionButton}
      </View>
    </View>
  );
};

/**
 * The theme is handed back with the styles so that the component can pass it to
 * `getBannerViewTypeStyles`. The hidden overflow of `box` cuts the square stripe to the rounded
 * corners.
 */
const useStyles = makeStyles(({ theme }) => {
  const { colors, radius, spacing, stroke } = theme;
  return {
    theme,
    box: { flexDirection: 'row', overflow: 'hidden', borderRadius: radius.sm },
    border: { borderWidth: stroke.xs, borderColor: colors.stroke.secondary },
    stripe: { width: 4 },
    content: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', padding: spacing[12] },
    icon: { marginTop: spacing[2], marginEnd: spacing[8] },
    texts: { flex: 1 },
    label: { color: colors.text.secondaryBold },
  };
});

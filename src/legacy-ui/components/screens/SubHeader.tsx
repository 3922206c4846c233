/*
 * Draws a bar whose two ends lie in the normal flow while the title area is positioned absolutely
 * between them. The title is therefore centred on the bar itself, however unequal the ends are,
 * and the insets have to keep it clear of them. Props that the bar does not name are collected and
 * handed to the back button, along with the bar's test ID. One press handler serves the title and
 * the icon after it, and the icons at the end each have their own.
 */
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { getFontScale } from '#/platform/text/fontScale';
import { Text } from '#/platform/text/Text';
import { wholeWords } from '#/platform/text/wholeWords';
import type { LegacyIcon, LegacyIconProps } from '../icons/LegacyIcon';
import { HeaderBackButton, type HeaderBackButtonProps } from './HeaderBackButton';
import { HeaderIcon } from './HeaderIcon';

/**
 * A prop added here must also be taken out by name in the component. Otherwise it falls into the
 * rest object and travels on to HeaderBackButton.
 */
type SubHeaderProps = HeaderBackButtonProps & {
  testID?: string;
  containerStyle?: StyleProp<ViewStyle>;
  title?: string;
  titleNumberOfLines?: number;
  titleAdjustsFontSizeToFit?: boolean;
  /**
   * A share of the designed font size. With 0.6, a title designed at 20 points may shrink to 12.
   */
  titleMinimumFontScale?: number;
  titleStyles?: StyleProp<TextStyle>;
  /**
   * Drawn even when there is no title, and outside the title's press area.
   */
  titleStartIcon?: ReactNode;
  /** Begins the title further to the start and gives it most of the bar. */
  isFixedTitle?: boolean;
  /**
   * Comes last in the list of styles, so it wins over the insets that the bar picks for itself.
   */
  titleContainerStyle?: StyleProp<ViewStyle>;
  /** For the title and the icon after it. */
  onMiddlePress?: () => void;
  /** Each icon is drawn together with its action only. */
  middleIcon?: LegacyIcon;
  /**
   * Needs no action from the bar, unlike the icon before it.
   */
  middleItem?: ReactNode;
  leftIcon?: LegacyIcon;
  onLeftIconPress?: () => void;
  leftIconAccessibilityLabel?: string;
  /**
   * Stands between the left and the right icon. Its presence alone makes the title area narrower.
   */
  rightItem?: ReactNode;
  rightIcon?: LegacyIcon;
  onRightIconPress?: () => void;
  rightIconAccessibilityLabel?: string;
  rightIconProps?: LegacyIconProps;
  /**
   * The dot and the badge belong to the right icon and disappear with it.
   */
  showRightIconLeftDot?: boolean;
  rightIconBadge?: ReactNode;
};

/** The bar over an older screen: a way back, a title in the middle and icons at the end. */
export const SubHeader = ({
  testID = 'subheader',
  containerStyle,
  title,
  titleNumberOfLines = 2,
  titleAdjustsFontSizeToFit = true,
  titleMinimumFontScale = 0.6,
  titleStyles,
  titleStartIcon,
  isFixedTitle = false,
  titleContainerStyle,
  onMiddlePress,
  middleIcon,
  middleItem,
  leftIcon,
  onLeftIconPress,
  leftIconAccessibilityLabel,
  rightItem,
  rightIcon,
  onRightIconPress,
  rightIconAccessibilityLabel,
  rightIconProps,
  showRightIconLeftDot = false,
  rightIconBadge,
  ...backButton
}: SubHeaderProps) => {
  const { styles } = useTheme(stylesCreator);
  // Wide ends need larger insets. On a bar of 360 points the title area normally gets 360 - 2 * 56
  // = 248 points, and with wide ends 360 - 2 * 96 = 168.
  const hasWideEnds = backButton.backButtonType === 'done' || !!rightItem || (!!leftIcon && !!rightIcon);
  // Later styles win, so a fixed title overrides the insets for wide ends. The division for the
  // smallest font cancels the user's scale: at a scale of 1.5, a title designed at 20 points
  // starts at 30, and 0.6 / 1.5 = 0.4 of that is again 12, the same as 0.6 of 20.
  return (
    <View {...testProps(testID)} style={[styles.bar, containerStyle]}>
      <View style={styles.start}>
        <HeaderBackButton headerTestID={testID} {...backButton} />
      </View>
      <View
        style={[
          styles.titleArea,
          hasWideEnds && styles.betweenWideEnds,
          isFixedTitle && styles.fixedTitleArea,
          titleContainerStyle,
        ]}
      >
        {titleStartIcon}
        {!!title && (
          <Text
            {...testProps(`${testID}.title.${title}`)}
            accessibilityRole={onMiddlePress ? 'button' : 'header'}
            numberOfLines={titleNumberOfLines}
            ellipsizeMode="tail"
            adjustsFontSizeToFit={titleAdjustsFontSizeToFit}
            // Of the size that was designed, not of the one that the user chose.
            minimumFontScale={titleMinimumFontScale / getFontScale()}
            suppressHighlighting
            onPress={onMiddlePress}
            style={[styles.title, titleStyles]}
          >
            {title}
          </Text>
        )}
        {middleIcon && onMiddlePress && (
          // The title before it does the same and has a name.
          <HeaderIcon
            testID={`${testID}.middle`}
            aria-hidden
            tabIndex={-1}
            Icon={middleIcon}
            onPress={onMiddlePress}
          />
        )}
        {middleItem}
      </View>
      <View style={styles.end}>
        {leftIcon && onLeftIconPress && (
          <HeaderIcon
            testID={`${testID}.left`}
            accessibilityLabel={leftIconAccessibilityLabel}
            Icon={leftIcon}
            onPress={onLeftIconPress}
            buttonStyles={styles.endIcon}
          />
        )}
        {rightItem}
        {rightIcon && onRightIconPress && (
          <>
            {showRightIconLeftDot && <View testID={`${testID}.rightIconLeftDot`} style={styles.dot} />}
            <HeaderIcon
              testID={`${testID}.right`}
              accessibilityLabel={rightIconAccessibilityLabel}
              Icon={rightIcon}
              iconProps={rightIconProps}
              onPress={onRightIconPress}
              buttonStyles={styles.endIcon}
            />
            {rightIconBadge}
          </>
        )}
      </View>
    </View>
  );
};

/**
 * The title area takes no room in the row, so the height of the bar comes from its ends, the
 * padding and the minimum of 48. Only the two ends are spread apart by the row. The fixed title
 * clears the end inset so that its width decides: on 360 points it runs from 60 to 60 + 252 = 312.
 * The dot is placed from the edge of the whole end group, not from the icon, so a change to the
 * icon's margin moves the two apart.
 */
const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: 48,
      paddingVertical: 8,
    },
    // The title may reach below both ends, which stay on top.
    start: { zIndex: 1, marginStart: 16 },
    titleArea: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      start: 56,
      end: 56,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      columnGap: 4,
    },
    betweenWideEnds: { start: 96, end: 96 },
    fixedTitleArea: { start: 60, end: undefined, width: '70%', flexWrap: 'wrap', alignContent: 'center' },
    title: {
      ...typeface.title.m,
      ...wholeWords,
      flexShrink: 1,
      maxHeight: '100%',
      textAlign: 'center',
      color: product.text.strong,
    },
    end: { zIndex: 1, flexDirection: 'row', alignItems: 'center' },
    endIcon: { marginEnd: 16 },
    dot: {
      position: 'absolute',
      top: 0,
      end: 36,
      width: 6,
      height: 6,
      borderRadius: 3,
      backgroundColor: product.background.primaryBase,
    },
  }) as const;

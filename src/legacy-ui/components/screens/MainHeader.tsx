/*
 * Draws a header bar in two groups: the way back, the title and custom title content at the start,
 * then the icons and custom content at the end. The three sets of flat icon props are gathered
 * into one list and drawn by one piece of code, so the order of the list is the order on the
 * screen. The bar keeps no state of its own: its look comes from the theme through the styles
 * function at the bottom, and the back action with its label comes from the kit's context.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import { useKit } from '#/ui-kit/KitProvider';
import type { LegacyIcon } from '../icons/LegacyIcon';
import { BackLightSVG } from '../icons/legacyIcons';
import { HeaderIcon } from './HeaderIcon';

type MainHeaderProps = {
  testID?: string;
  title?: string;
  /**
   * Called as a plain function while the bar renders, not mounted as a component, so hooks inside
   * it would count as hooks of MainHeader. Its result follows the title and does not replace it.
   */
  customTitleComponent?: () => ReactNode;
  /**
   * The press goes straight to the kit's goBack. To run another action, a caller has to bring a
   * control of its own.
   */
  showBackButton?: boolean;
  /** Each icon is drawn together with its action only. A badge marks it with a dot. */
  leftIcon?: LegacyIcon;
  onLeftIconPress?: () => void;
  leftIconAccessibilityLabel?: string;
  badgeLeftActive?: boolean;
  centerIcon?: LegacyIcon;
  onCenterIconPress?: () => void;
  centerIconAccessibilityLabel?: string;
  badgeCenterActive?: boolean;
  rightIcon?: LegacyIcon;
  onRightIconPress?: () => void;
  rightIconAccessibilityLabel?: string;
  badgeRightActive?: boolean;
  /**
   * Also called in place during the render. Its result comes after the icons, inside the same row
   * and with the same gap.
   */
  customHeaderComponent?: () => ReactNode;
  mainContainerStyles?: StyleProp<ViewStyle>;
  titleContainerStyles?: StyleProp<ViewStyle>;
  iconContainerStyles?: StyleProp<ViewStyle>;
};

/** A bar with its title at the start and up to three icons at the end. */
export const MainHeader = ({
  testID = '',
  title,
  customTitleComponent,
  showBackButton = false,
  leftIcon,
  onLeftIconPress,
  leftIconAccessibilityLabel,
  badgeLeftActive,
  centerIcon,
  onCenterIconPress,
  centerIconAccessibilityLabel,
  badgeCenterActive,
  rightIcon,
  onRightIconPress,
  rightIconAccessibilityLabel,
  badgeRightActive,
  customHeaderComponent,
  mainContainerStyles,
  titleContainerStyles,
  iconContainerStyles,
}: MainHeaderProps) => {
  const { styles } = useTheme(stylesCreator);
  const { goBack, texts } = useKit();
  // With the testID "wallet", the title becomes "wallet.title". An empty testID is handed on as it
  // is, so that no part is called just ".title".
  const getPartID = (name: string) => testID && `${testID}.${name}`;
  // The names serve both as React keys and as the ends of the test IDs, so they have to differ
  // from each other and stay stable.
  const icons = [
    {
      name: 'left',
      Icon: leftIcon,
      label: leftIconAccessibilityLabel,
      onPress: onLeftIconPress,
      badgeActive: badgeLeftActive,
    },
    {
      name: 'center',
      Icon: centerIcon,
      label: centerIconAccessibilityLabel,
      onPress: onCenterIconPress,
      badgeActive: badgeCenterActive,
    },
    {
      name: 'right',
      Icon: rightIcon,
      label: rightIconAccessibilityLabel,
      onPress: onRightIconPress,
      badgeActive: badgeRightActive,
    },
  ];
  // The double negation turns an empty title into false, which React skips. A bare empty string
  // inside a View is not valid in React Native.
  return (
    <View {...testProps(`mainHeader.${testID}`)} style={[styles.bar, mainContainerStyles]}>
      <View style={[styles.start, titleContainerStyles]}>
        {showBackButton && (
          <HeaderIcon
            testID={getPartID('back')}
            accessibilityLabel={texts.goBack}
            Icon={BackLightSVG}
            onPress={goBack}
          />
        )}
        {!!title && (
          <Text
            {...testProps(getPartID('title'))}
            accessibilityRole="header"
            numberOfLines={1}
            adjustsFontSizeToFit
            minimumFontScale={0.6}
            style={styles.title}
          >
            {title}
          </Text>
        )}
        {customTitleComponent?.()}
      </View>
      <View style={[styles.end, iconContainerStyles]}>
        {icons.map(
          ({ name, Icon, label, onPress, badgeActive }) =>
            Icon &&
            onPress && (
              <HeaderIcon
                key={name}
                testID={getPartID(name)}
                accessibilityLabel={label}
                Icon={Icon}
                onPress={onPress}
                badgeActive={badgeActive}
              />
            ),
        )}
        {customHeaderComponent?.()}
      </View>
    </View>
  );
};

/**
 * Only the start group may shrink, so a long title gives way and the icons keep their size. The
 * constant assertion keeps values such as "row" as literal types, which style props demand.
 */
const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    bar: {
      width: '100%',
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 8,
      paddingHorizontal: 16,
    },
    start: {
      flexShrink: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-evenly',
      gap: 8,
    },
    title: { ...typeface.heading.m, flexShrink: 1, color: product.text.strong },
    // Three icons need more than their share on a phone.
    end: {
      flexShrink: 0,
      minWidth: '20%',
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'flex-end',
      gap: 16,
    },
  }) as const;

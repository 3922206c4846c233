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
  customTitleComponent?: () => ReactNode;
  showBackButton?: boolean;
  /** Each icon is drawn together with its action only. A badge marks it with a dot. */
  leftIcon?: LegacyIcon;
  onLeftIconPress?: () => void;
  badgeLeftActive?: boolean;
  centerIcon?: LegacyIcon;
  onCenterIconPress?: () => void;
  badgeCenterActive?: boolean;
  rightIcon?: LegacyIcon;
  onRightIconPress?: () => void;
  badgeRightActive?: boolean;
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
  badgeLeftActive,
  centerIcon,
  onCenterIconPress,
  badgeCenterActive,
  rightIcon,
  onRightIconPress,
  badgeRightActive,
  customHeaderComponent,
  mainContainerStyles,
  titleContainerStyles,
  iconContainerStyles,
}: MainHeaderProps) => {
  const { styles } = useTheme(stylesCreator);
  const { goBack, texts } = useKit();
  const getPartID = (name: string) => testID && `${testID}.${name}`;
  const icons = [
    { name: 'left', Icon: leftIcon, onPress: onLeftIconPress, badgeActive: badgeLeftActive },
    { name: 'center', Icon: centerIcon, onPress: onCenterIconPress, badgeActive: badgeCenterActive },
    { name: 'right', Icon: rightIcon, onPress: onRightIconPress, badgeActive: badgeRightActive },
  ];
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
          ({ name, Icon, onPress, badgeActive }) =>
            Icon &&
            onPress && (
              <HeaderIcon
                key={name}
                testID={getPartID(name)}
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

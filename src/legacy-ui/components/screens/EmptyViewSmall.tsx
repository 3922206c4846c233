/*
 * Centres a picture of 60 points above a title, with no subtitle and no buttons. Like EmptyView it
 * leaves the picture or its placeholder to EmptyImage, but it has no id unless the caller gives
 * one.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { testProps } from '#/platform/controls/testProps';
import { Text } from '#/platform/text/Text';
import { EmptyImage, type EmptyImageProps } from './EmptyImage';

type EmptyViewSmallProps = EmptyImageProps & {
  title?: string;
  testID?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Says that a list has nothing to show. */
export const EmptyViewSmall = ({
  Image,
  imageStyle,
  title,
  testID = '',
  containerStyle,
}: EmptyViewSmallProps) => {
  const { styles } = useTheme(stylesCreator);
  // An empty id is passed on as it is, so the parts do not end up with ids like ".title". With
  // "orders" the title gets "orders.title".
  const getPartID = (name: string) => testID && `${testID}.${name}`;
  return (
    <View {...testProps(testID)} style={[styles.view, containerStyle]}>
      <EmptyImage {...testProps(getPartID('image'))} Image={Image} imageStyle={imageStyle} size={60} />
      <Text {...testProps(getPartID('title'))} style={styles.title}>
        {title}
      </Text>
    </View>
  );
};

const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    view: { alignItems: 'center' },
    title: { ...typeface.title.m, textAlign: 'center', color: product.text.strong },
  }) as const;

import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useStrings } from '#/localisation/useStrings';
import { BannerView } from '#/ui-kit/components/banners/BannerView';

/** Without the connector's pushes the last figures stay, and would pass for those of a quiet market. */
export const StaleFiguresView = ({ style }: { style?: StyleProp<ViewStyle> }) => {
  const label = useStrings().portfolioScreen.staleFigures;
  return (
    <View role="alert" style={style}>
      <BannerView type="warning" icon="AlertTriangle" hasBorder labelPreset="Body/SM" label={label} />
    </View>
  );
};

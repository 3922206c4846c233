import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { TextView } from '../text/TextView';
import { getNameFit } from './symbolRowStyles';

type NameColumnViewProps = {
  name?: string;
  description?: string;
  style?: StyleProp<ViewStyle>;
  /** The row's test id. */
  testID?: string;
};

/** The name above the description, each on one line. */
export const NameColumnView = memo(({ name, description, style, testID }: NameColumnViewProps) => (
  <View style={style}>
    {name && (
      <TextView
        preset="Label/SM"
        numberOfLines={1}
        ellipsizeMode="tail"
        {...getNameFit(name)}
        testID={testID && `${testID}.name`}
      >
        {name}
      </TextView>
    )}
    {description && (
      <TextView
        preset="Body/XS"
        color="secondary"
        numberOfLines={1}
        ellipsizeMode="tail"
        testID={testID && `${testID}.description`}
      >
        {description}
      </TextView>
    )}
  </View>
));

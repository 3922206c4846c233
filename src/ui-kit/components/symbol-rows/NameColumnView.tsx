import { type StyleProp, View, type ViewStyle } from 'react-native';
import { InstrumentDescriptionView, InstrumentNameView } from './InstrumentTexts';

type NameColumnViewProps = {
  name?: string;
  description?: string;
  style?: StyleProp<ViewStyle>;
  /** The row's test id. */
  testID?: string;
};

/** The name above the description, each on one line. */
export const NameColumnView = ({ name, description, style, testID }: NameColumnViewProps) => (
  <View style={style}>
    <InstrumentNameView testID={testID}>{name}</InstrumentNameView>
    <InstrumentDescriptionView testID={testID}>{description}</InstrumentDescriptionView>
  </View>
);

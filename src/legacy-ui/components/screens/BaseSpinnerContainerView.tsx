/*
 * Centres a spinner in the room its parent leaves and derives the spinner's id from its own, so by
 * default it is "spinnerContainer.spinner".
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Spinner } from '../buttons/Spinner';

type BaseSpinnerContainerViewProps = {
  testID?: string;
  style?: StyleProp<ViewStyle>;
  spinnerStyle?: StyleProp<ViewStyle>;
};

/**
 * Needs no theme, so one object serves every drawing. The caller's style comes later and can
 * replace the flex.
 */
const centred = { flex: 1, alignItems: 'center', justifyContent: 'center' } as const;

/** Takes the place of content that still loads. */
export const BaseSpinnerContainerView = ({
  testID = 'spinnerContainer',
  style,
  spinnerStyle,
}: BaseSpinnerContainerViewProps) => (
  <View testID={testID} style={[centred, style]}>
    <Spinner testID={`${testID}.spinner`} containerStyle={spinnerStyle} />
  </View>
);

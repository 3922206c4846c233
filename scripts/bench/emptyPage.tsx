import { registerRootComponent } from 'expo';
import { View } from 'react-native';

/** What any page costs that is drawn with the same tools. */
registerRootComponent(() => <View testID="empty" />);

import { View } from 'react-native';

const FILLING = { flex: 1 };

/** Takes all the free space of its row or column. */
export const Spacer = () => <View style={FILLING} />;

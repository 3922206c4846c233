/*
 * Prices take one path here: the socket sends the names once, each message is merged into an
 * observable map, and the rows that read a changed name draw again. The socket is created while
 * the module loads, before the root is registered, and until a price arrives a row shows its name
 * alone.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';

// The least that shows live prices with the app's tools: a tab in a stack, twelve rows, one question on a socket.

const NAMES = Array.from({ length: 12 }, (_, index) => `INSTR${index}`);

const prices = observable.map<string, string>();
const socket = new WebSocket(`ws://${location.host}`);
socket.onopen = () => socket.send(JSON.stringify(NAMES));
// Merging keeps the names a message leaves out, and the action lets rows react once per message
// rather than once per price.
socket.onmessage = ({ data }) => runInAction(() => prices.merge(JSON.parse(data)));

const Row = observer(({ name }: { name: string }) => (
  <View testID={`floor.card.${name}`}>
    <Text>{name}</Text>
    <Text>{prices.get(name)}</Text>
  </View>
));

const Markets = () => NAMES.map((name) => <Row key={name} name={name} />);

const Stack = createNativeStackNavigator();
const Tabs = createBottomTabNavigator();

const Main = () => (
  <Tabs.Navigator screenOptions={{ headerShown: false }}>
    <Tabs.Screen name="Markets" component={Markets} />
  </Tabs.Navigator>
);

registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Main" component={Main} />
    </Stack.Navigator>
  </NavigationContainer>
));

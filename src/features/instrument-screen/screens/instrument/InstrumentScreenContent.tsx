/*
 * Builds the instrument's screen around one model, which the app bar, the tabs and the trade bar
 * share. They are stacked in that order inside the keyboard avoider, so the trade bar stays below
 * the tabs whichever is open.
 */
import { View } from 'react-native';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { useInstrumentScreenViewModel } from '../../hooks/useInstrumentScreenViewModel';
import { InstrumentAppBarComponent } from './app-bar/InstrumentAppBarComponent';
import { FloatingTradeBarComponent } from './FloatingTradeBarComponent';
import type { InstrumentScreenParams } from './InstrumentScreenParams';
import { InstrumentTabBarComponent } from './InstrumentTabBarComponent';
import { instrumentScreenTestIds } from './instrumentScreenTestIds';

export const InstrumentScreenContent = ({ params }: { params: InstrumentScreenParams }) => {
  const styles = useStyles();
  // The route calls it symbolId, the models symbolName. The other two may be undefined, as when
  // the screen is opened by an address.
  const { symbolId: symbolName, journey, mlInstanceId } = params;
  const model = useInstrumentScreenViewModel({ symbolName, journey, mlInstanceId });
  return (
    <View testID={instrumentScreenTestIds.screen} style={styles.screen}>
      <KeyboardAvoider>
        <InstrumentAppBarComponent model={model} params={params} />
        <InstrumentTabBarComponent model={model} />
        <FloatingTradeBarComponent model={model} />
      </KeyboardAvoider>
    </View>
  );
};

/**
 * Pads the top alone; the trade bar at the bottom clears the lower edge itself.
 */
const useStyles = makeStyles(({ theme: { colors }, safePaddings }) => ({
  screen: { flex: 1, paddingTop: safePaddings.paddingTop, backgroundColor: colors.surface.primary },
}));

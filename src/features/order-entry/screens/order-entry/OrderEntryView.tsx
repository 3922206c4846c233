/*
 * Lays out the ticket: the app bar, then an area which the scrolling fields share with the order
 * bar, and over them the keyboard toolbar and the touch shields. Each layout of the scroll area
 * stores its height and brings the focused field into sight. That height also reaches the fields
 * and restarts the shield over the button.
 */
import { PortalHost } from '@gorhom/portal';
import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, View } from 'react-native';
import { KeyboardAvoider } from '#/platform/keyboard/KeyboardAvoider';
import { useFocusedFieldInSight } from '#/platform/keyboard/useFocusedFieldInSight';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';
import { useMeasuredHeight } from '#/ui-kit/components/layout/useComponentSize';
import { TouchShieldView } from '#/ui-kit/components/sheets/TouchShieldView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { OrderEntryAppBarComponent } from '../../components/app-bar/OrderEntryAppBarComponent';
import { TradeShieldView } from '../../components/buttons/TradeShieldView';
import { OrderTypeComponent } from '../../components/size-field/OrderTypeComponent';
import type { OrderEntryScreenViewModel } from '../../view-models/OrderEntryScreenViewModel';
import { orderEntryTestIds } from './orderEntryTestIds';
import { OrderBarComponent } from './parts/OrderBarComponent';
import { OrderFieldsComponent } from './parts/OrderFieldsComponent';
import { OrderKeyboardToolbarComponent } from './parts/OrderKeyboardToolbarComponent';
import { SideComponent } from './parts/SideComponent';

type OrderEntryViewProps = { viewModel: OrderEntryScreenViewModel; params: { symbol: string } };

/**
 * The toolbar and the PortalHost have to agree on this name, or the toolbar finds no place on this
 * screen.
 */
const TOOLBAR_HOST = 'KeyboardToolbarHost';

export const OrderEntryView = ({ viewModel, params }: OrderEntryViewProps) => {
  const styles = useStyles();
  const scrollRef = useRef<ScrollViewInstance>(null);
  // Undefined until the first layout. It is the height of the scroll area alone, without the order
  // bar.
  const [height, setHeight] = useState<number>();
  // The height of the whole area, fields and order bar together. The bar decides by it whether it
  // fits, and hiding the bar does not change it, whereas the scroll area would grow and could make
  // the bar flicker.
  const [room, onRoomLayout] = useMeasuredHeight();
  const bringFieldIntoSight = useFocusedFieldInSight(scrollRef);
  return (
    <View testID={orderEntryTestIds.screen} style={styles.screen}>
      <KeyboardAvoider>
        <View style={styles.top}>
          <OrderEntryAppBarComponent params={params} />
        </View>
        <View onLayout={onRoomLayout} style={styles.area}>
          <ScrollView
            ref={scrollRef}
            keyboardShouldPersistTaps="handled"
            onLayout={whenLaidOut((layout) => {
              // A new height is a new key for the shield over the button, so React mounts it
              // afresh and its time starts again. An equal height changes nothing.
              setHeight(layout.height);
              bringFieldIntoSight();
            })}
            style={styles.area}
          >
            <View onFocus={bringFieldIntoSight} style={styles.content}>
              <SideComponent viewModel={viewModel} />
              <OrderTypeComponent viewModel={viewModel} />
              <OrderFieldsComponent viewModel={viewModel} scrollRef={scrollRef} containerHeight={height} />
            </View>
          </ScrollView>
          <View>
            <OrderBarComponent viewModel={viewModel} room={room} />
            {/* The keyboard lifts the button, maybe to where a finger is about to tap a field once more. */}
            <TradeShieldView key={height} />
          </View>
        </View>
      </KeyboardAvoider>
      <OrderKeyboardToolbarComponent viewModel={viewModel} hostName={TOOLBAR_HOST} />
      <PortalHost name={TOOLBAR_HOST} />
      {/* The second half of a double tap on the button that led here would press whatever lies below it now. */}
      <TouchShieldView />
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  screen: { flex: 1, backgroundColor: colors.surface.primary },
  top: { paddingTop: safePaddings.paddingTop + spacing[8] },
  area: { flex: 1 },
  content: { gap: spacing[24], paddingHorizontal: spacing[16], paddingBottom: spacing[24] },
}));

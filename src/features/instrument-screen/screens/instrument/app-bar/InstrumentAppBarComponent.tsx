/*
 * Draws the top bar of the instrument screen and wires its presses to two view models. One belongs
 * to the bar and handles the way back, the bell, the star and the settings; the other belongs to
 * the quick switch and holds whether it is visible and expanded. Pressing the instrument's name
 * toggles the quick switch, which is drawn before the bar. The sheet of trade preferences is
 * mounted beside the bar the whole time and is shown or hidden by a flag of the bar's view model.
 */
import star from 'lucide/dist/esm/icons/star.mjs';
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { RegisterEducationComponent } from '#/features/education/components/RegisterEducationComponent';
import { EducationStates } from '#/features/education/logic/EducationStates';
import { SymbolHeaderView } from '#/features/instruments/components/symbol-header/SymbolHeaderView';
import { NotificationBarBellView } from '#/features/price-alerts/components/list/NotificationBarBellView';
import { TradePreferencesModalView } from '#/features/quick-trade/components/preferences/TradePreferencesModalView';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { HeaderIcon } from '#/legacy-ui/components/screens/HeaderIcon';
import { Pressable } from '#/platform/controls/Pressable';
import { dismissKeyboard } from '#/platform/keyboard/dismissKeyboard';
import { useStores } from '#/root/useStores';
import { drawLines } from '#/ui-kit/components/icons/IconDrawing';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { BackButtonView } from '#/ui-kit/components/inputs/BackButtonView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { AppBarView } from '#/ui-kit/components/layout/AppBarView';
import { HeaderIconGroupView } from '#/ui-kit/components/layout/HeaderIconGroupView';
import { spacing } from '#/ui-kit/tokens/layout';
import { instrumentScreenTestIds } from '../instrumentScreenTestIds';
import { InstrumentExpandableHeaderView } from '../quick-switch/InstrumentExpandableHeaderView';
import { useInstrumentExpandableHeaderViewModel } from '../quick-switch/useInstrumentExpandableHeaderViewModel';
import { type InstrumentAppBarProps, useInstrumentAppBarViewModel } from './useInstrumentAppBarViewModel';

/**
 * Made once for the module. A component created during render would be a new type each time, and
 * React would mount the star afresh on every render.
 */
const StarIcon = createLegacyIcon(drawLines(star));
/**
 * Kept outside the component so that the star gets the same props object on each render.
 */
const THIN = { strokeWidth: 1.5 };

/**
 * From here on testIds means the left side of the header only; the icons on the right take theirs
 * from rightSide.
 */
const { leftSide: testIds, rightSide } = instrumentScreenTestIds.header;

/** The way back, the instrument and how it is traded, and over them the quick switch while it is open. */
export const InstrumentAppBarComponent = observer(({ model, params }: InstrumentAppBarProps) => {
  const { educationViewModel, localeStore } = useStores();
  const { strings } = localeStore;
  // The bar's model is built from the symbol's name, which is there even when the symbol object is
  // not. Its dailyChange is passed down as a function, so the value is read where that function is
  // called and not while this component renders.
  const appBar = useInstrumentAppBarViewModel({ model, params });
  // May be missing. The name then falls back to an empty string and the whole group of icons on
  // the right is left out, while the back button stays usable.
  const { symbol } = model;
  // Visible and expanded are two separate flags: the first decides whether the quick switch is
  // mounted, the second turns the arrow and sets what a screen reader is told about the button.
  const header = useInstrumentExpandableHeaderViewModel(symbol);
  return (
    <>
      {header.isHeaderVisible && <InstrumentExpandableHeaderView vm={header} />}
      <AppBarView
        style={styles.bar}
        leftComponent={
          <View style={styles.start}>
            <BackButtonView
              testID={testIds.backButton}
              containerStyle={styles.back}
              onPress={appBar.onBackPress}
            />
            <Pressable
              testID={testIds.symbol}
              accessibilityRole="button"
              accessibilityState={{ expanded: header.isExpanded }}
              hitSlop={10}
              onPress={header.onTogglePress}
              style={({ pressed }) => [styles.symbol, pressed && styles.pressed]}
            >
              <SymbolHeaderView
                symbol={symbol?.name ?? ''}
                dailyChange={() => appBar.dailyChange}
                marketStatus={model.marketStatus}
                // An arrow with a shaft would be read as the way that the price has gone.
                trailing={
                  <IconView icon="ChevronDown" size={16} style={header.isExpanded && styles.turned} />
                }
              />
            </Pressable>
          </View>
        }
        rightComponent={
          symbol && (
            <HeaderIconGroupView>
              {model.isVisiblePriceAlert && (
                <RegisterEducationComponent
                  state={EducationStates.PRICE_ALERT_ENTRY_POINT}
                  tooltip={{
                    strings: strings.priceAlerts.educationTooltip.entryPoint,
                    tongueSide: 'top',
                    tooltipAlignment: 'end',
                    testId: rightSide.priceAlertsTip,
                  }}
                  shouldTrigger={!educationViewModel.shouldSkipEntryPointEducation}
                  onReadyToShow={educationViewModel.onShowPriceAlertEntryPoint}
                  shouldSkipScrollFocusAction
                >
                  <NotificationBarBellView
                    count={appBar.priceAlertsCount}
                    onPress={() => {
                      // The education model hears that the bell was used before the press is acted
                      // on, so it is told even if the next call leads away from this screen.
                      educationViewModel.onBellUsed();
                      appBar.onBellIconPress();
                    }}
                  />
                </RegisterEducationComponent>
              )}
              {appBar.hasWatchlists && (
                <HeaderIcon
                  testID={rightSide.star}
                  accessibilityLabel={strings.watchlistsScreen.addToWatchlist.title}
                  Icon={StarIcon}
                  iconProps={THIN}
                  onPress={appBar.onStarIconPress}
                />
              )}
              <IconButtonView
                testID={rightSide.settings}
                accessibilityLabel={strings.instrumentScreen.tradePreferences.title}
                icon="Settings"
                strokeWidth={1.5}
                hitSlop={10}
                onPress={() => {
                  // The keyboard goes first, so that it is not left standing over what the press
                  // opens.
                  dismissKeyboard();
                  appBar.onSettingsIconPress();
                }}
              />
            </HeaderIconGroupView>
          )
        }
      />
      <TradePreferencesModalView
        bottomSheetIsVisible={appBar.tradingSettingsModalVisible}
        onDismissModal={appBar.onDismissTradingSettingsModal}
        location="Instrument Screen"
      />
    </>
  );
});

/**
 * In React Native a view does not shrink unless told to, so both the left side and the symbol
 * inside it need flexShrink; with only one of them a long name would push against the icons on the
 * right. The turn of 180 degrees makes the downward arrow point up while the quick switch is open.
 */
const styles = StyleSheet.create({
  bar: { marginVertical: spacing[8], gap: spacing[8] },
  start: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
  // Where the two touch areas meet, the arrow's lies on top.
  back: { zIndex: 1 },
  symbol: { flexShrink: 1 },
  turned: { transform: [{ rotate: '180deg' }] },
  pressed: { opacity: 0.7 },
});

/*
 * Lays out the drawer's content: a header, then a scrolling list with the logout action, the
 * accordions and plain toggles for theme, layout direction and Storybook. It makes one
 * DebugSettingsDrawerViewModel from the root stores, uses it for logout and Storybook, and passes
 * it on to OnboardingSection. The sections drawn without props fetch their state from the stores
 * themselves, so adding or moving one needs no wiring here.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, View } from 'react-native';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { rtlRestartService } from '#/localisation/RtlRestartService';
import { isRTL } from '#/platform/language/layoutDirection';
import { Text } from '#/platform/text/Text';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { DebugAction } from '../../components/DebugAction';
import { DebugToggle } from '../../components/DebugToggle';
import { OTADebugSettings } from '../../components/OTADebugSettings';
import { mockActions, mockState } from '../../stores/mockState';
import { DebugSettingsDrawerViewModel } from '../../view-models/DebugSettingsDrawerViewModel';
import { ActionsSection } from './ActionsSection';
import { DataLogsSection } from './DataLogsSection';
import { DomainView } from './DomainView';
import { DrawerSection } from './DrawerSection';
import { ErrorSettingsSection } from './ErrorSettingsSection';
import { FeatureFlagsSection } from './FeatureFlagsSection';
import { OnboardingSection } from './OnboardingSection';
import { useCopy } from './useCopy';

/**
 * Made once at module level so that its component identity is stable. Created inside the panel, it
 * would be a new type on each render and React would remount the icon.
 */
const DebugIcon = createLegacyIcon('Bug');

export const DebugSettingsPanel = observer(() => {
  const { styles } = useTheme(stylesCreator);
  const stores = useStores();
  const { localeStore, otaUpdateViewModel, themeStore } = stores;
  // The handlers of this view model are passed below as bare functions, and so are
  // themeStore.toggleTheme and rtlRestartService.requestDirectionFlip. Each of them must therefore
  // keep working when called without its object.
  const viewModel = useViewModel(() => new DebugSettingsDrawerViewModel(stores), [stores]);
  const copy = useCopy();
  // Taps persist as "handled" so that a button pressed while the token field in OnboardingSection
  // has the keyboard up receives that first tap, where otherwise it would only close the keyboard.
  // The RTL switch shows isRTL, a plain module value that MobX cannot track, so a change of it
  // would not redraw the panel by itself.
  return (
    <Screen isModal style={styles.screen}>
      <View style={styles.header}>
        <DebugIcon width={40} height={40} />
        <Text accessibilityRole="header" style={styles.title}>
          {localeStore.strings.debugMenuSettings.name}
        </Text>
      </View>
      <ScrollView
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
      >
        <DebugAction
          testId="debug-logout"
          title="Logout"
          type="Destructive"
          disabled={!viewModel.isLoggedIn}
          onPress={viewModel.onPressLogout}
        />
        <FeatureFlagsSection />
        <ErrorSettingsSection />
        <ActionsSection />
        <DataLogsSection />
        <DebugToggle
          testId="toggle-dark-mode"
          title="Dark Mode"
          value={themeStore.isDark}
          onChange={themeStore.toggleTheme}
        />
        <DebugToggle
          testId="toggle-rtl"
          title="RTL Layout"
          value={isRTL}
          onChange={rtlRestartService.requestDirectionFlip}
        />
        <DebugToggle
          testId="toggle-storybook"
          title="Storybook"
          value={viewModel.isStorybookEnabled}
          onChange={viewModel.onToggleStorybook}
        />
        <DomainView />
        <DrawerSection
          testId="toggle-ota-accordion"
          title="OTA Settings"
          isOpen={mockState.isOTAAccordionEnabled}
          onToggle={mockActions.toggleOTAAccordion}
        >
          <OTADebugSettings otaUpdateViewModel={otaUpdateViewModel} onCopy={copy} />
        </DrawerSection>
        <OnboardingSection viewModel={viewModel} />
      </ScrollView>
    </Screen>
  );
});

/**
 * `as const` keeps values such as "row" and "center" as literal types, which the style props
 * require; widened to string they would not compile. In the title, the colour comes after the
 * typeface spread so that it wins, and flexShrink lets a long name wrap beside the icon.
 */
const stylesCreator = ({ colors, typeface }: LegacyTheme) =>
  ({
    screen: { backgroundColor: colors.product.background.base },
    header: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 16 },
    title: { ...typeface.title.l, flexShrink: 1, color: colors.product.text.strong },
    content: { paddingHorizontal: 16, paddingBottom: 24 },
  }) as const;

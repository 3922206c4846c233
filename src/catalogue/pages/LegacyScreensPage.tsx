/*
 * Shows the legacy screen-level components in a catalogue: headers, the safe-area frame, empty
 * states, error messages and the spinner. The exported page stacks the groups, and each group
 * renders components with fixed props, so no state is kept here. Headers and frames go inside a
 * bordered box that represents part of a phone, while the rest stand without it. Press and reload
 * handlers share one function without effect, so they change nothing on the page. The theme hook
 * supplies the border, the tint and the choice of illustration, which therefore follow the theme
 * at the next render.
 */
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { BaseBadge } from '#/legacy-ui/components/buttons/BaseBadge';
import { BaseButton } from '#/legacy-ui/components/buttons/BaseButton';
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import {
  ErrorIconSVG,
  PlusIconRoundedSVG,
  TooltipRoundedSVG,
} from '#/legacy-ui/components/icons/legacyIcons';
import { BaseActionMessageView } from '#/legacy-ui/components/screens/BaseActionMessageView';
import { BaseSpinnerContainerView } from '#/legacy-ui/components/screens/BaseSpinnerContainerView';
import { EmptyView } from '#/legacy-ui/components/screens/EmptyView';
import { EmptyViewSmall } from '#/legacy-ui/components/screens/EmptyViewSmall';
import { MainHeader } from '#/legacy-ui/components/screens/MainHeader';
import { Screen } from '#/legacy-ui/components/screens/Screen';
import { SubHeader } from '#/legacy-ui/components/screens/SubHeader';
import { ListRetrievingErrorsDark } from '#/legacy-ui/illustrations/ListRetrievingErrorsDark';
import { ListRetrievingErrorsLight } from '#/legacy-ui/illustrations/ListRetrievingErrorsLight';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { spacing } from '#/ui-kit/tokens/layout';
import { Sample, Section } from '../Sections';

/**
 * Ignores whatever arguments a component passes, so one function can fill each press and reload
 * callback below. Because it is declared outside the components, it keeps the same identity across
 * renders.
 */
const press = () => {};

/**
 * The icon components are created once, at module level. Calling the factory during a render would
 * hand React a new component type each time, and the icon would be remounted instead of updated.
 */
const SearchIcon = createLegacyIcon('Search');
const BellIcon = createLegacyIcon('BellAdd');
const SettingsIcon = createLegacyIcon('Settings');

/**
 * Goes to both the back arrow and the plus icon, so their strokes match although they reach the
 * header through different props.
 */
const thin = { strokeWidth: 1.5 };

/** A part of a phone's screen, as wide as the page. */
const Phone = ({ height, children }: PropsWithChildren<{ height?: number }>) => {
  // The colour is read during render, so the outline follows the theme. The negative margin pushes
  // the box past its parent's content edge by spacing[16] on both sides. Without a height the box
  // grows with its children, which suits the header samples; the frame samples pass 300 and 140 to
  // give the screen a bounded space.
  const { colors } = useUIKitTheme();
  return (
    <View
      style={{ height, marginHorizontal: -spacing[16], borderWidth: 1, borderColor: colors.stroke.primary }}
    >
      {children}
    </View>
  );
};

/**
 * Goes from a plain back arrow to a header with every slot in use. The two "done" headers share a
 * title and differ only in onDoneLoading, so the idle and loading forms can be compared one above
 * the other. The dot is switched on by a flag, whereas the badge is a whole element that the
 * caller positions absolutely; it uses end instead of right, so it changes side in a right-to-left
 * layout. The German and Arabic titles show how the header copes with long text and another
 * script.
 */
const Headers = () => (
  <Section title="Header of a screen">
    <Sample name="Arrow">
      <Phone>
        <SubHeader title="Price alerts" backButtonIconProps={thin} backButtonAccessibilityLabel="Go back" />
      </Phone>
    </Sample>
    <Sample name="Close, with an icon at the end">
      <Phone>
        <SubHeader
          backButtonType="close"
          title="Trading accounts"
          rightIcon={PlusIconRoundedSVG}
          rightIconProps={thin}
          onRightIconPress={press}
          rightIconAccessibilityLabel="Add trading account"
        />
      </Phone>
    </Sample>
    <Sample name="Done, and loading">
      <Phone>
        <SubHeader backButtonType="done" title="Edit watchlist" />
        <SubHeader backButtonType="done" title="Edit watchlist" onDoneLoading />
      </Phone>
    </Sample>
    <Sample name="Every icon, with a dot and with a badge">
      <Phone>
        <SubHeader
          title="Gold"
          titleStartIcon={<IconView icon="TrendUp" size={20} />}
          onMiddlePress={press}
          middleIcon={TooltipRoundedSVG}
          leftIcon={SearchIcon}
          onLeftIconPress={press}
          leftIconAccessibilityLabel="Search"
          rightIcon={SettingsIcon}
          onRightIconPress={press}
          rightIconAccessibilityLabel="Settings"
          showRightIconLeftDot
        />
        <SubHeader
          title="Economic calendar"
          rightIcon={SettingsIcon}
          onRightIconPress={press}
          rightIconAccessibilityLabel="Settings"
          rightIconBadge={<BaseBadge count={3} containerStyle={{ position: 'absolute', top: -6, end: 8 }} />}
        />
      </Phone>
    </Sample>
    <Sample name="Long titles">
      <Phone>
        <SubHeader title="Benachrichtigungseinstellungen auf diesem Gerät" />
        <SubHeader title="Sehr lange Überschrift eines Artikels über den Goldpreis und seine Entwicklung in den letzten Jahren" />
        <SubHeader title="إعدادات الإشعارات على هذا الجهاز" />
      </Phone>
    </Sample>
    <Sample name="An item at the end. A fixed title area">
      <Phone>
        <SubHeader
          title="Relative Strength Index"
          rightItem={
            <BaseButton
              buttonType="Secondary"
              buttonSize="Small"
              text="Reset"
              buttonStyles={{ marginEnd: 16 }}
            />
          }
        />
        <SubHeader
          isFixedTitle
          title="Moving average"
          middleItem={<IconView icon="Information" size={16} />}
        />
      </Phone>
    </Sample>
  </Section>
);

/**
 * Four headers are stacked in one box, from a title alone to custom content. The second puts its
 * active badge on the right icon, the third on the centre icon, so the two flags can be told
 * apart. The last one passes functions that return elements, not the elements themselves, for its
 * title and its header content.
 */
const MainHeaders = () => (
  <Section title="Header of a main screen">
    <Phone>
      <MainHeader title="Portfolio" />
      <MainHeader
        title="Markets"
        leftIcon={SearchIcon}
        onLeftIconPress={press}
        leftIconAccessibilityLabel="Search"
        rightIcon={BellIcon}
        onRightIconPress={press}
        rightIconAccessibilityLabel="Notifications"
        badgeRightActive
      />
      <MainHeader
        showBackButton
        title="Benachrichtigungen"
        leftIcon={SearchIcon}
        onLeftIconPress={press}
        leftIconAccessibilityLabel="Search"
        centerIcon={SettingsIcon}
        onCenterIconPress={press}
        centerIconAccessibilityLabel="Settings"
        badgeCenterActive
        rightIcon={BellIcon}
        onRightIconPress={press}
        rightIconAccessibilityLabel="Notifications"
      />
      <MainHeader
        customTitleComponent={() => <TextView preset="Label/LG">10,482.20 USD</TextView>}
        customHeaderComponent={() => <IconView icon="History" />}
      />
    </Phone>
  </Section>
);

/**
 * Fixed insets replace the device's own for everything below the provider in the frame samples, so
 * these look alike on a phone with a notch and on one without. Top and bottom differ, 32 against
 * 20, which makes a mix-up of the two visible.
 */
const insets = { top: 32, bottom: 20, left: 0, right: 0 };

/**
 * Both samples sit under a single provider, so they get the same insets and differ only in the
 * props of the screen. The first has a footer and names no safeArea, leaving that choice to the
 * component; the second asks for the top alone.
 */
const Frames = () => {
  const { colors } = useUIKitTheme();
  // Colours the safe-area strips, which would otherwise blend into the background and hide how
  // much room they take. In the second sample the inner view fills its space with another surface
  // colour for the same reason: it shows where the content begins and ends.
  const tint = { backgroundColor: colors.surface.tonal.bold };
  return (
    <Section title="Frame">
      <SafeAreaInsetsContext.Provider value={insets}>
        <Sample name="Keeps clear of the bars, with a footer">
          <Phone height={300}>
            <Screen
              topSafeAreaStyles={tint}
              bottomSafeAreaStyles={tint}
              footer={
                <View style={{ padding: spacing[16] }}>
                  <BaseButton buttonSize="Large" text="Save" />
                </View>
              }
            >
              <SubHeader title="Notification settings" />
              <TextView align="center">Content</TextView>
            </Screen>
          </Phone>
        </Sample>
        <Sample name="Top only. The content's own padding gives way">
          <Phone height={140}>
            <Screen safeArea="top" topSafeAreaStyles={tint} contentStyles={{ paddingHorizontal: 40 }}>
              <View style={{ flex: 1, backgroundColor: colors.surface.secondary }}>
                <TextView>Content</TextView>
              </View>
            </Screen>
          </Phone>
        </Sample>
      </SafeAreaInsetsContext.Provider>
    </Section>
  );
};

/**
 * Varies the empty view by what is left out: the subtitle, the second action, the picture. The
 * sample without a picture still passes an imageStyle, to show that a style alone is accepted when
 * there is no image to apply it to. The first sample leaves the button size to the component,
 * while the one with two actions sets Medium for both.
 */
const EmptyStates = () => {
  const { dark } = useUIKitTheme();
  // Holds a component, not an element, because the empty views render it themselves and style it
  // through imageStyle. It is chosen on each render, so a change of theme swaps the illustration.
  const Image = dark ? ListRetrievingErrorsDark : ListRetrievingErrorsLight;
  return (
    <Section title="Nothing to show">
      <Sample name="With a text and an action">
        <EmptyView
          Image={Image}
          title="You have no open positions"
          subtitle="Find an instrument and place your first order."
          onPress={press}
          buttonText="Explore markets"
        />
      </Sample>
      <Sample name="Two actions">
        <EmptyView
          Image={Image}
          imageStyle={{ width: 80, height: 80 }}
          title="Log in to see your notifications"
          onPress={press}
          buttonText="Log in"
          buttonSize="Medium"
          secondaryButtonText="Sign up"
          onSecondaryButtonPress={press}
          secondaryButtonSize="Medium"
        />
      </Sample>
      <Sample name="Without a picture">
        <EmptyView title="No records found" imageStyle={{ width: 80 }} />
      </Sample>
      <Sample name="Small, with and without a picture">
        <EmptyViewSmall Image={Image} title="No news about Gold" />
        <EmptyViewSmall title="No results" />
      </Sample>
    </Section>
  );
};

/**
 * The first and third samples have the same icon and texts and differ only in iconSize, so the
 * effect of 40 can be read by comparing them. The first passes onReload without a buttonText,
 * which leaves the label to the component; the last passes a message alone, without an icon or a
 * handler.
 */
const Messages = () => {
  const { dark } = useUIKitTheme();
  return (
    <Section title="Something went wrong">
      <Sample name="With a retry">
        <BaseActionMessageView
          Icon={ErrorIconSVG}
          message="The chart could not be loaded"
          subMessage="Check your connection and try again."
          onReload={press}
        />
      </Sample>
      <Sample name="An illustration and two actions">
        <BaseActionMessageView
          Icon={dark ? ListRetrievingErrorsDark : ListRetrievingErrorsLight}
          message="Prices could not be loaded"
          onReload={press}
          buttonText="Try again"
          onSecondaryButton={press}
          secondaryButtonText="Contact support"
        />
      </Sample>
      <Sample name="Icon of 40, in a small chart">
        <BaseActionMessageView
          Icon={ErrorIconSVG}
          iconSize={40}
          message="The chart could not be loaded"
          subMessage="Check your connection and try again."
          onReload={press}
        />
      </Sample>
      <Sample name="Without an icon">
        <BaseActionMessageView message="Offline" />
      </Sample>
    </Section>
  );
};

/**
 * The order of the groups here is the order on the page. The spinner has no group of its own and
 * stands in a view 80 high, which gives its container a definite area to fill.
 */
export const LegacyScreensPage = () => (
  <>
    <Headers />
    <MainHeaders />
    <Frames />
    <EmptyStates />
    <Messages />
    <Section title="Loading">
      <View style={{ height: 80 }}>
        <BaseSpinnerContainerView />
      </View>
    </Section>
  </>
);

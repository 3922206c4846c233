/*
 * Lays out the landing screen in layers: the carousel's pages fill the background, and the header,
 * the paging area and the buttons lie over them in a column. Taps, swipes, steps and a page's
 * elapsed time all end in `vm.onMove`, and the new `activeIndex` then decides which page is shown
 * and whose time runs. The measured sizes of the screen and of the button block go back into the
 * pages, which place their pictures by them.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { type LayoutRectangle, StyleSheet, View } from 'react-native';
import { CrossFading } from '#/platform/animation/CrossFading';
import { Pressable } from '#/platform/controls/Pressable';
import { PagingArea } from '#/platform/gestures/PagingArea';
import { isRTL } from '#/platform/language/layoutDirection';
import { whenLaidOut } from '#/platform/scrolling/whenLaidOut';
import { useStores } from '#/root/useStores';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';
import { OnboardingHeaderView } from '../../components/OnboardingHeaderView';
import { resolveSwipeNavigation, resolveTapNavigation } from '../../logic/carouselNavigation';
import type { LandingScreenRedesignViewModel } from '../../view-models/LandingScreenRedesignViewModel';
import { LandingButtonsView } from './LandingButtonsView';
import { LandingCarouselItemView } from './LandingCarouselItemView';
import { landingScreenTestIds as ids } from './landingScreenTestIds';

type LandingViewProps = {
  vm: LandingScreenRedesignViewModel;
  /** Nobody sees the screen. */
  isResting: boolean;
  /** Guests may look at the markets. */
  canSkip: boolean;
};

const SWIPE_SLACK = 15;

export const LandingView = observer(({ vm, isResting, canSkip }: LandingViewProps) => {
  const styles = useStyles();
  const { authStore, localeStore } = useStores();
  const { landingScreen, loginScreen } = localeStore.strings;
  // Both sizes are unknown until the first layout, and `frame` stays undefined until both have
  // come. On a screen 800 high with a button block of 220, `buttonsTop` is 580.
  const [buttons, setButtons] = useState<LayoutRectangle>();
  const [size, setSize] = useState<LayoutRectangle>();
  // Whoever turns the pages by keyboard reads at their own pace.
  const [hasKeyboard, setHasKeyboard] = useState(false);
  // `activeIndex` must lie within `landingData`, which may not be empty: the paging area reads the
  // active page's label and description without a check.
  const { activeIndex, landingData } = vm;
  // The buttons are the last thing on the screen. Browsers report a change of size, but not one of place.
  const frame = size &&
    buttons && { width: size.width, height: size.height, buttonsTop: size.height - buttons.height };

  const skipButton = canSkip && (
    <Pressable
      testID={ids.skipButton}
      accessibilityRole="button"
      hitSlop={{ top: 12, bottom: 12, left: 8, right: 8 }}
      style={({ pressed }) => [styles.skip, pressed && styles.pressed]}
      onPress={vm.onSkipPress}
    >
      <TextView preset="Label/SM" numberOfLines={1} maxFontSizeMultiplier={1.3} style={styles.skipText}>
        {landingScreen.skipForNow}
      </TextView>
    </Pressable>
  );

  // All pages stay mounted, keyed by `step`, which must therefore be unique. Taps and swipes are
  // resolved with `isRTL` because they have a physical side; `onStep` has none, so a positive step
  // means 'next' in both directions. A swipe that is too short reaches `onMove` as undefined. The
  // notice of a lost session sits inside the measured block, so when it appears the block grows
  // and `buttonsTop` moves up.
  return (
    <View style={styles.screen} onLayout={whenLaidOut(setSize)}>
      <View testID={ids.carousel} style={styles.pages}>
        {landingData.map((item, index) => (
          <CrossFading key={item.step} isShown={index === activeIndex}>
            <LandingCarouselItemView
              testID={`${ids.carousel}.item${item.step}`}
              item={item}
              isActive={index === activeIndex}
              isResting={isResting || hasKeyboard}
              countOfSteps={landingData.length}
              frame={frame}
              onProgressComplete={() => vm.onMove('next')}
            />
          </CrossFading>
        ))}
      </View>
      <OnboardingHeaderView
        testID={ids.header}
        showLanguageButton
        accessory={skipButton}
        themeOverride={darkTheme}
        style={styles.header}
      />
      <PagingArea
        testID={ids.carouselGestureZone}
        slack={SWIPE_SLACK}
        accessibilityLabel={landingScreen.name}
        accessibilityValue={{
          min: 1,
          max: landingData.length,
          now: activeIndex + 1,
          text: `${landingData[activeIndex]!.label}. ${landingData[activeIndex]!.description}`,
        }}
        style={styles.zone}
        onSwipe={(translationX) => vm.onMove(resolveSwipeNavigation(translationX, isRTL))}
        onTap={(isLeftHalf) => vm.onMove(resolveTapNavigation(isLeftHalf, isRTL))}
        onStep={(step) => vm.onMove(step > 0 ? 'next' : 'previous')}
        onKeyboardFocusChange={setHasKeyboard}
      />
      <View style={styles.buttons} onLayout={whenLaidOut(setButtons)}>
        {authStore.hasLostSession && (
          <TextView preset="Label/SM" align="center" style={styles.reason}>
            {loginScreen.sessionEnded}
          </TextView>
        )}
        <LandingButtonsView vm={vm} />
      </View>
    </View>
  );
});

/**
 * The pages take no touches, so these reach the layers above. `zone` takes up the height that is
 * left, which keeps the buttons at the bottom. Their safe padding belongs to the block itself: its
 * measured height has to run down to the screen's edge, or `buttonsTop` would come out too low.
 */
const useStyles = makeStyles(({ theme: { spacing }, safePaddings }) => ({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: darkTheme.colors.surface.secondary },
  pages: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  header: { marginTop: safePaddings.paddingTop, paddingHorizontal: spacing[20] },
  skip: { flexShrink: 1 },
  pressed: { opacity: 0.5 },
  skipText: { color: darkTheme.colors.text.secondary },
  zone: {
    flex: 1,
    marginHorizontal: spacing[8],
    marginVertical: spacing[8],
    borderRadius: darkTheme.radius.md,
  },
  reason: { marginBottom: spacing[12], color: darkTheme.colors.text.primary },
  buttons: { paddingHorizontal: spacing[20], paddingBottom: safePaddings.paddingBottom + spacing[8] },
}));

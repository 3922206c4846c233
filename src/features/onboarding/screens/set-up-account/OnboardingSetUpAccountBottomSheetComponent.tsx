/*
 * Lays out the conditions of a professional account in a scrolling sheet. The step opens it
 * through `showProConfirmModal` and is told whether the user confirmed or closed it. The banner
 * sits in the sheet's info slot or, with large text, scrolls with the paragraphs.
 */
import { observer } from 'mobx-react-lite';
import { useWindowDimensions, View } from 'react-native';
import { getFontScale } from '#/platform/text/fontScale';
import { useStores } from '#/root/useStores';
import { BannerView } from '#/ui-kit/components/banners/BannerView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { ScrollingSheetView } from '../../components/ScrollingSheetView';
import type { InternalSetUpAccountStepStore } from '../../view-models/InternalSetUpAccountStepStore';
import { setUpAccountTestIds } from './setUpAccountTestIds';

/**
 * The paragraphs appear in this order. Each name ends a translation key, so "intro" reads
 * `sca.onboarding.setupAccount.zelvarinPro.requirements.intro`, and a new name needs its text
 * there. The names serve as React keys too and must not repeat.
 */
const REQUIREMENTS = [
  'intro',
  'experience',
  'protectionsNotice',
  'appropriateness',
  'negativeBalanceProtection',
  'leverageLimitations',
  'marginCloseOut',
  'disclosures',
  'promotionsAndCommunications',
  'riskWarnings',
  'riskDisclosureNotice',
] as const;

/** What a professional client needs, and which protections are lost. */
export const OnboardingSetUpAccountBottomSheetComponent = observer(
  function OnboardingSetUpAccountBottomSheetComponent({ input }: { input: InternalSetUpAccountStepStore }) {
    const styles = useStyles();
    // Follows the window, so the limit adapts when it is resized. With a height of 800 and a top
    // padding of 40, the sheet gets at most 800 - (40 + 80) = 680.
    const { height } = useWindowDimensions();
    const { strings, t } = useStores().localeStore;
    const texts = strings.sca.onboarding.setupAccount.zelvarinPro;
    const banner = { label: texts.bannerLabel, labelTextStyle: styles.banner };
    // Pinned to the button, it would leave no room for what is to be read.
    const isTextLarge = getFontScale() > LARGE_TEXT;
    return (
      <ScrollingSheetView
        testID={setUpAccountTestIds.zelvarinProBottomSheet}
        visible={input.showProConfirmModal}
        onClose={input.onCloseConfirmModal}
        headerTitle={texts.headerTitle}
        headerTitleProps={{ numberOfLines: 2 }}
        maxHeight={height - styles.top}
        info={isTextLarge ? undefined : { isBanner: true, ...banner }}
        primaryButton={{ text: texts.continueButton, onPress: input.onPressConfirm }}
      >
        <View style={styles.paragraphs}>
          {isTextLarge && <BannerView hasBorder type="info" icon="Information" {...banner} />}
          {REQUIREMENTS.map((requirement) => (
            <TextView key={requirement} preset="Label/SM" color="secondary">
              {t(`sca.onboarding.setupAccount.zelvarinPro.requirements.${requirement}`)}
            </TextView>
          ))}
        </View>
      </ScrollingSheetView>
    );
  },
);

/**
 * The comparison is strict: at a scale of exactly 1.3 the banner still stays pinned.
 */
const LARGE_TEXT = 1.3;
/** What stays free above the sheet. */
const FREE_HEIGHT = 80;

/**
 * `top` is a plain number for the height limit, not a style.
 */
const useStyles = makeStyles(({ theme: { colors, spacing }, safePaddings }) => ({
  top: safePaddings.paddingTop + FREE_HEIGHT,
  banner: { color: colors.text.primary },
  paragraphs: { gap: spacing[16], paddingBottom: spacing[16] },
}));

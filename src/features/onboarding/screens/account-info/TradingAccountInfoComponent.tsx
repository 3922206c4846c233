/*
 * Shows the last word on a real account application: a pending view while the step has no account,
 * and the account's details once it has one. Both views share a frame with a close button, a
 * picture, texts that scroll and buttons that stay below them. The step owns the requests and
 * their loading states; the views start them and mirror their progress. Since the components are
 * observers, the screen changes from pending to verified by itself when the account arrives.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Image, ScrollView, View } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useStores } from '#/root/useStores';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { fitLongWords } from '#/ui-kit/components/text/fitLongWords';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import type { InternalTradingAccountInfoStep } from '../../view-models/InternalTradingAccountInfoStep';
import { AccountDetailsView } from './AccountDetailsView';
import { tradingAccountInfoTestIds as testIds } from './tradingAccountInfoTestIds';

type Step = InternalTradingAccountInfoStep;

type FrameProps = {
  step: Step;
  picture: 'OnboardingPendingImage' | 'OnboardingSuccessImage';
  title: string;
  /**
   * Each text also serves as its React key, so the paragraphs of one screen must differ from each
   * other.
   */
  paragraphs: string[];
  children?: ReactNode;
  buttons: ReactNode;
};

const Frame = observer(function Frame({ step, picture, title, paragraphs, children, buttons }: FrameProps) {
  // The tint is a plain colour among the styles, so it is taken out before the rest are used as
  // styles.
  const { iconTint, ...styles } = useStyles();
  const { onboardingHeader } = useStores().localeStore.strings;
  return (
    <View testID={testIds.screen} style={styles.fill}>
      <View style={styles.header}>
        <IconButtonView
          testID={testIds.closeButton}
          icon="Close"
          tint={iconTint}
          accessibilityLabel={onboardingHeader.close}
          hitSlop={12}
          onPress={step.onContinue}
        />
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        <Image
          aria-hidden
          source={illustrationRegistry[picture]}
          resizeMode="contain"
          style={styles.picture}
        />
        <View style={styles.texts}>
          <TextView preset="Heading/XL" accessibilityRole="header" {...fitLongWords(title)}>
            {title}
          </TextView>
          {paragraphs.map((paragraph) => (
            <TextView key={paragraph} preset="Label/SM" color="secondary">
              {paragraph}
            </TextView>
          ))}
        </View>
        {children}
      </ScrollView>
      <View style={styles.buttons}>{buttons}</View>
    </View>
  );
});

/** While the broker still reads the application. */
const UnverifiedView = observer(function UnverifiedView({ step }: { step: Step }) {
  // The demo button borrows its text from the dialog that closes the onboarding, so a change of
  // wording there shows up here too.
  const { closeOnboardingModal, tradingAccountInfo } = useStores().localeStore.strings.sca.onboarding;
  const texts = tradingAccountInfo.unverified;
  // Each request shows its progress on its own button and disables the other one meanwhile, so a
  // deposit and a demo account are not started side by side from here. The demo button is missing
  // altogether when the user already has such an account.
  const { depositRequest, tryDemoRequest } = step;
  return (
    <Frame
      step={step}
      picture="OnboardingPendingImage"
      title={texts.title}
      paragraphs={[texts.description, texts.notification]}
      buttons={
        <>
          <ButtonView
            testID={testIds.fundAccountButton}
            text={texts.fundAccountButton}
            size="lg"
            isFullWidth
            loading={depositRequest.isLoading}
            disabled={tryDemoRequest.isLoading}
            onPress={() => depositRequest.fetch()}
          />
          {!step.hasDemoAccount && (
            <ButtonView
              testID={testIds.tryDemoButton}
              text={closeOnboardingModal.createDemoAccountButton}
              variant="outline"
              size="lg"
              isFullWidth
              loading={tryDemoRequest.isLoading}
              disabled={depositRequest.isLoading}
              onPress={() => tryDemoRequest.fetch()}
            />
          )}
        </>
      }
    />
  );
});

export const TradingAccountInfoComponent = observer(function TradingAccountInfoComponent({
  input: step,
}: {
  /**
   * The prop is called input on the outside and step within.
   */
  input: Step;
}) {
  const texts = useStores().localeStore.strings.sca.onboarding.tradingAccountInfo.verified;
  const { account, depositRequest } = step;
  // The account alone decides between the views. Below this line it is known to exist, which the
  // details view relies on.
  if (!account) return <UnverifiedView step={step} />;
  // An empty label counts as missing too. The name is worked out once, so that the description and
  // the row in the details agree.
  const platform = account.platformLabel || texts.platformFallback;
  return (
    <Frame
      step={step}
      picture="OnboardingSuccessImage"
      title={texts.title}
      paragraphs={[texts.description(platform)]}
      buttons={
        <ButtonView
          testID={testIds.depositButton}
          text={texts.depositButton}
          size="lg"
          isFullWidth
          loading={depositRequest.isLoading}
          onPress={() => depositRequest.fetch()}
        />
      }
    >
      <AccountDetailsView account={account} platform={platform} />
    </Frame>
  );
});

/**
 * The frame fills the screen and only its middle part scrolls, so the close button and the action
 * buttons stay in reach however long the texts or the details are.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconTint: colors.icon.primary,
  fill: { flex: 1 },
  // As high as the header of the steps before, and the cross stays where it was.
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minHeight: spacing[56],
    paddingHorizontal: spacing[24],
  },
  content: { gap: spacing[24], paddingHorizontal: spacing[24], paddingBottom: spacing[24] },
  picture: { width: 80, height: 80 },
  texts: { gap: spacing[16] },
  buttons: { gap: spacing[12], paddingHorizontal: spacing[24], paddingVertical: spacing[16] },
}));

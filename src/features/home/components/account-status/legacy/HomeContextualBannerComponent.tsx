/*
 * Turns the card chosen by the view model into a picture, two texts and handlers for
 * ContextualBannerView. Without a card it draws nothing. The picture depends on the card and on
 * the light or dark theme, the texts on the card and the current language.
 */
import { observer } from 'mobx-react-lite';
import type { StyleProp, ViewStyle } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { useStores } from '#/root/useStores';
import { useViewModel } from '#/state/useViewModel';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import {
  type ContextualBannerCard,
  ContextualBannerViewModel,
} from '../../../view-models/ContextualBannerViewModel';
import { ContextualBannerView } from './ContextualBannerView';

/**
 * The middle part of a picture's name: 'firstTimeDeposit' in the dark theme becomes
 * 'ContextualBannerFundDark'. The satisfies clause makes the compiler ask for a picture when a
 * card is added, and 'as const' keeps the exact names, so the composed key can be checked against
 * the registry.
 */
const PICTURES = {
  completeRegistration: 'KYC',
  noTradingAccount: 'ReadyToTrade',
  pendingApplication: 'KYC',
  pendingApproval: 'KYC',
  demoToLive: 'UpgradeToLive',
  firstTimeDeposit: 'Fund',
  pushToTrade: 'PushToTrade',
} as const satisfies Record<ContextualBannerCard, string>;

/**
 * Brings texts from three places in the language files into one shape.
 */
const getTexts = (
  card: ContextualBannerCard,
  { strings, t }: Pick<LocaleStore, 'strings' | 't'>,
): { title: string; cta: string } => {
  if (card === 'completeRegistration') {
    return {
      title: t('homeScreen.accountStatusWidget.completeRegistration.title'),
      cta: t('homeScreen.accountStatusWidget.completeRegistration.cta'),
    };
  }
  // With the two special cards ruled out, the type is narrow enough to use the card's name
  // directly as a key.
  if (card !== 'pendingApproval') return strings.homeScreen.contextualBanner[card];
  // This entry calls its label 'button', so it is renamed to match the others.
  const { title, button } = strings.portfolioScreen.contextualBanner.pendingApproval;
  return { title, cta: button };
};

/** The older form of the account status widget. */
export const HomeContextualBannerComponent = observer(({ style }: { style?: StyleProp<ViewStyle> }) => {
  const stores = useStores();
  const vm = useViewModel(() => new ContextualBannerViewModel(stores), [stores]);
  const { dark } = useUIKitTheme();
  const { card } = vm;
  if (!card) return null;
  const { title, cta } = getTexts(card, stores.localeStore);
  // The label on the button is also handed to the view model with each press. Leaving out
  // onClosePress is what removes the close button.
  return (
    <ContextualBannerView
      // Another card comes in anew.
      key={card}
      Icon={illustrationRegistry[`ContextualBanner${PICTURES[card]}${dark ? 'Dark' : 'Light'}`]}
      title={title}
      buttonText={cta}
      onClosePress={vm.isDismissible ? vm.onPressHideCard : undefined}
      onButtonPress={() => vm.onButtonPress(cta)}
      style={style}
    />
  );
});

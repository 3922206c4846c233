import { Platform } from 'react-native';
import { useLicense } from '#/features/client-area/hooks/useLicense';
import { urls } from '#/features/registration/logic/urls';
import { changeTextDirection } from '#/localisation/logic/changeTextDirection';
import { useStrings } from '#/localisation/useStrings';
import { isRTL } from '#/platform/language/layoutDirection';
import { useStores } from '#/root/useStores';

export type TaxAndFeesOptions = {
  /** Closes the sheet that shows the links, before their page opens. */
  closeModal?: () => void;
  /** Without it, a link reports nothing. */
  analyticsLocation?: string;
  /** Where the page reports that it was closed. */
  webViewCloseLocation?: string;
  invokedFromModal?: boolean;
};

export type TaxAndFeesLink = { name: 'fees' | 'tax'; text: string; open: () => void };

/** What a profit or loss leaves out for this user, and the links to read more. For observing components. */
export const useTaxAndFees = ({
  closeModal,
  analyticsLocation,
  webViewCloseLocation,
  invokedFromModal,
}: TaxAndFeesOptions) => {
  const { analyticsStore, appNavigationStore } = useStores();
  const { isBafin } = useLicense();
  const texts = useStrings().taxAndFees;

  const link = (name: TaxAndFeesLink['name'], page: keyof typeof urls): TaxAndFeesLink => ({
    name,
    text: texts.buttons[name],
    open: () => {
      if (analyticsLocation) {
        analyticsStore.track('Button Clicked', {
          type: 'Click',
          link_text: 'Fees',
          location: analyticsLocation,
        });
      }
      closeModal?.();
      if (invokedFromModal) appNavigationStore.pushTaxAndFeesModal(urls[page], webViewCloseLocation);
      else appNavigationStore.navigateToTaxAndFeesModal(urls[page], webViewCloseLocation);
    },
  });

  const description = isBafin ? texts.descriptionBafin : texts.description;
  return {
    title: isBafin ? texts.titleBafin : texts.title,
    description: Platform.OS === 'ios' && isRTL ? changeTextDirection(description, 'ltr') : description,
    links: isBafin ? [link('fees', 'bafinFeesUrl'), link('tax', 'taxUrl')] : [link('fees', 'feesUrl')],
  };
};

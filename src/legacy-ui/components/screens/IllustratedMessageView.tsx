import type { ComponentProps } from 'react';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { BaseActionIconView } from './BaseActionIconView';

type IllustratedMessageViewProps = Omit<ComponentProps<typeof BaseActionIconView>, 'Icon' | 'iconStyle'> & {
  illustration: 'EmptyTradeError' | 'ListRetrievingErrors' | 'PortfolioNotLoggedInError';
};

const PICTURE = { width: 80, height: 80 };

/** Stands in place of a list that is empty or failed, with the illustration that the theme has for it. */
export const IllustratedMessageView = ({ illustration, ...message }: IllustratedMessageViewProps) => {
  const Picture = illustrationRegistry[`${illustration}${useUIKitTheme().dark ? 'Dark' : 'Light'}`];
  return <BaseActionIconView {...message} iconStyle={PICTURE} Icon={<Picture {...PICTURE} />} />;
};

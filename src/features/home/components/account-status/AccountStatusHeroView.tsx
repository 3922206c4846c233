/*
 * Draws the account status as a large centred card: picture, heading and one full-width button. It
 * takes the same props as the compact card but shows neither subtitle nor close button, so a view
 * model that offers those has no effect here. The wording still depends on the state passed in.
 */
import { observer } from 'mobx-react-lite';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { BannerWidgetWrapperView } from '#/ui-kit/components/banners/BannerWidgetWrapperView';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import type { AccountStatusViewProps } from './AccountStatusCompactView';
import { accountStatusWidgetTestIds as testIds } from './accountStatusWidgetTestIds';

const { ZelvarinBlue } = illustrationRegistry;

/**
 * Without 'as const' the type of alignItems would widen to string, which a view's style doesn't
 * accept.
 */
const content = { alignItems: 'center', gap: spacing[16] } as const;

/** Welcomes a guest. */
export const AccountStatusHeroView = observer(({ vm, state, style }: AccountStatusViewProps) => (
  <BannerWidgetWrapperView testID={testIds.container} style={style} containerStyle={content}>
    <ZelvarinBlue testID={testIds.image} width={64} />
    <TextView
      testID={testIds.title}
      accessibilityRole="header"
      preset="Heading/XL"
      weight="bold"
      align="center"
    >
      {vm.getTitle(state)}
    </TextView>
    <ButtonView
      testID={testIds.ctaButton}
      isFullWidth
      text={vm.getCtaLabel(state)}
      loading={vm.isCtaBusy}
      onPress={vm.onCtaPress}
    />
  </BannerWidgetWrapperView>
));

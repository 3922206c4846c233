/*
 * Draws the account status as a small card: picture, title and optional subtitle in a row, an
 * optional close button, and a full-width button below. The state picks the picture here and is
 * handed to the view model for the title and the button's label; the other values and both press
 * handlers come straight from the view model. As an observer the card redraws when the observable
 * values it reads change, such as isCtaBusy while an action runs.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { illustrationRegistry } from '#/legacy-ui/illustrations/illustrationRegistry';
import { isRTL } from '#/platform/language/layoutDirection';
import { BannerWidgetWrapperView } from '#/ui-kit/components/banners/BannerWidgetWrapperView';
import { ButtonView } from '#/ui-kit/components/buttons/ButtonView';
import { IconView } from '#/ui-kit/components/icons/IconView';
import { IconButtonView } from '#/ui-kit/components/inputs/IconButtonView';
import { TextView } from '#/ui-kit/components/text/TextView';
import { useKit } from '#/ui-kit/KitProvider';
import { spacing } from '#/ui-kit/tokens/layout';
import type {
  AccountStatusWidgetState,
  AccountStatusWidgetViewModel,
} from '../../view-models/AccountStatusWidgetViewModel';
import { accountStatusWidgetTestIds as testIds } from './accountStatusWidgetTestIds';

/**
 * Shared with the hero card, so that the parent can swap one view for the other with the same
 * props.
 */
export type AccountStatusViewProps = {
  vm: AccountStatusWidgetViewModel;
  /**
   * Passed beside vm because the parent has already ruled out an empty state; the views needn't
   * check again.
   */
  state: AccountStatusWidgetState;
  style?: StyleProp<ViewStyle>;
};

const { AccountStatusApplication, AccountStatusBrand, AccountStatusPending } = illustrationRegistry;

/**
 * Sorts the states into three pictures: 'fund' gives the brand, 'documentsPending' the pending
 * one. A state not named here falls through to the application picture, and the compiler won't ask
 * for a choice when a new one is added.
 */
const getAccountStatusIcon = (state: AccountStatusWidgetState) => {
  if (state === 'goLive' || state === 'fund' || state === 'pushToTrade') return AccountStatusBrand;
  return state === 'completeVerification' || state === 'documentsPending'
    ? AccountStatusPending
    : AccountStatusApplication;
};

/** Tells somebody who is signed in what comes next. */
export const AccountStatusCompactView = observer(({ vm, state, style }: AccountStatusViewProps) => {
  const { texts } = useKit();
  // The capital letter matters: JSX takes a lower-case name for a built-in element, not for a
  // variable that holds a component.
  const Icon = getAccountStatusIcon(state);
  return (
    <BannerWidgetWrapperView testID={testIds.container} style={style}>
      <View style={styles.header}>
        <Icon testID={testIds.image} width={48} />
        <View style={styles.texts}>
          <TextView testID={testIds.title} accessibilityRole="header" preset="Label/SM" weight="semiBold">
            {vm.getTitle(state)}
          </TextView>
          {vm.subtitle && (
            <TextView testID={testIds.subtitle} preset="Label/SM" weight="medium" color="secondary">
              {vm.subtitle}
            </TextView>
          )}
        </View>
        {vm.isDismissible && (
          <IconButtonView
            testID={testIds.dismissButton}
            accessibilityLabel={texts.close}
            icon="Close"
            size={16}
            hitSlop={16}
            onPress={vm.onDismiss}
            containerStyle={styles.close}
          />
        )}
      </View>
      <ButtonView
        testID={testIds.ctaButton}
        size="sm"
        isFullWidth
        text={vm.getCtaLabel(state)}
        loading={vm.isCtaBusy}
        onPress={vm.onCtaPress}
        renderTrailingIcon={({ color, size }) => (
          <IconView icon={isRTL ? 'ArrowLongLeft' : 'ArrowLongRight'} size={size} tint={color} />
        )}
      />
    </BannerWidgetWrapperView>
  );
});

/**
 * The texts take the width left beside the picture, which pushes the close button to the far edge.
 * That button leaves the row's centring and stays at the top when the texts grow tall.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing[12] },
  texts: { flex: 1, gap: spacing[2] },
  close: { alignSelf: 'flex-start' },
});

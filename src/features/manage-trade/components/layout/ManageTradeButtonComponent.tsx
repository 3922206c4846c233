import { useStores } from '#/root/useStores';
import { ButtonView, type ButtonViewProps } from '#/ui-kit/components/buttons/ButtonView';
import { DisabledTapHandlerView } from '#/ui-kit/components/layout/DisabledTapHandlerView';

type ManageTradeButtonComponentProps = Pick<
  ButtonViewProps,
  'text' | 'variant' | 'loading' | 'style' | 'onPress'
> & {
  testID: string;
  disabled: boolean;
};

/** A button that changes a trade. It notices taps while it is disabled, and takes none right after it was busy. */
export const ManageTradeButtonComponent = (props: ManageTradeButtonComponentProps) => {
  const { datadogStore } = useStores();
  return (
    <DisabledTapHandlerView
      disabled={props.disabled}
      busy={props.loading}
      onPress={() => datadogStore.trackDisabledTapAction(props.testID)}
    >
      <ButtonView {...props} aria-disabled={props.disabled} size="lg" isFullWidth />
    </DisabledTapHandlerView>
  );
};

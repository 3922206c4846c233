import { useKit } from '../../KitProvider';
import { ArrowIcon } from '../icons/IconView';
import { IconButtonView, type IconButtonViewProps } from './IconButtonView';

type BackButtonViewProps = Pick<IconButtonViewProps, 'containerStyle' | 'testID'> & { onPress: () => void };

/** The way back at the start of an app bar. */
export const BackButtonView = (props: BackButtonViewProps) => (
  <IconButtonView
    {...props}
    accessibilityLabel={useKit().texts.goBack}
    icon={ArrowIcon}
    strokeWidth={1.5}
    hitSlop={10}
  />
);

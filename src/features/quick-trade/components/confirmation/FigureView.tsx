import { observer } from 'mobx-react-lite';
import type { TextProps } from 'react-native';
import { type Derived, resolveDerived } from '#/state/Derived';
import { NumberView } from '#/ui-kit/components/text/NumberView';

/** Given as a function, a figure that follows the price draws its own text and nothing else. */
export const FigureView = observer(({ value, ...props }: TextProps & { value: Derived<string> }) => (
  <NumberView {...props} value={resolveDerived(value)} />
));

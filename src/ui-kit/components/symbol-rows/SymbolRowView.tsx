/*
 * Chooses a row component by `variant` and hands it the props it was given. The union ties each
 * variant to the props of its own row, so the switch narrows them without a cast.
 */
import { OneDataRowView, type OneDataRowViewProps } from './OneDataRowView';
import { ThreeDataRowView, type ThreeDataRowViewProps } from './ThreeDataRowView';
import { TwoDataRowView, type TwoDataRowViewProps } from './TwoDataRowView';

export type SymbolRowViewProps =
  | (ThreeDataRowViewProps & { variant: 'three-data' })
  | (TwoDataRowViewProps & { variant: 'two-data' | 'two-data-action' })
  | (OneDataRowViewProps & { variant: 'one-data' });

/** One line of a list of instruments, positions or orders. Every figure comes formatted. */
export const SymbolRowView = (props: SymbolRowViewProps) => {
  switch (props.variant) {
    case 'three-data':
      return <ThreeDataRowView {...props} />;
    case 'two-data':
      return <TwoDataRowView {...props} />;
    case 'two-data-action':
      // `alwaysShowAction` comes after the spread, so it wins over a value in the props.
      return <TwoDataRowView {...props} alwaysShowAction />;
    case 'one-data':
      return <OneDataRowView {...props} />;
    default:
      // Only a value from outside the union gets here.
      return null;
  }
};

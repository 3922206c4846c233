import type { ReactNode } from 'react';
import { InfoRowView, type InfoRowViewProps } from './InfoRowView';
import { getInfoRowViewSizeConfig, type RowSize } from './rowStyles';

export type SingleSelectionRowViewProps = InfoRowViewProps & {
  size: RowSize;
  /** Draws what stands before the texts, at the size of the row's icons. */
  renderLeftIcon?: (icon: { size: number }) => ReactNode;
};

/** One answer of several, of which one can be chosen. */
export const SingleSelectionRowView = ({
  renderLeftIcon,
  accessibilityRole = 'radio',
  ...row
}: SingleSelectionRowViewProps) => (
  <InfoRowView
    {...row}
    {...(renderLeftIcon && {
      leftIcon: undefined,
      leftIconElement: renderLeftIcon({ size: getInfoRowViewSizeConfig(row.size).iconSize }),
    })}
    accessibilityRole={accessibilityRole}
    rightIcon="Radio"
    rightIconSelected={row.selected}
  />
);

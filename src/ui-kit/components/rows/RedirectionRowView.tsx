/*
 * Turns InfoRowView into a row with an arrow, which shows only when there is an onPress and
 * nothing is loading. While loading, a spinner of the row's icon size replaces both the arrow and
 * a rightIconElement of the caller's. Otherwise such an element stands in the arrow's place, and a
 * leftIconElement outranks leftIcon.
 */
import { memo } from 'react';
import { isRTL } from '#/platform/language/layoutDirection';
import { SpinnerView } from '../buttons/SpinnerView';
import { InfoRowView, type InfoRowViewProps } from './InfoRowView';
import { getInfoRowViewSizeConfig, type RowSize } from './rowStyles';

export type RedirectionRowViewProps = Pick<
  InfoRowViewProps,
  | 'label'
  | 'subLabel'
  | 'subLabelNumberOfLines'
  | 'labelNumberOfLines'
  | 'labelTag'
  | 'leftIcon'
  | 'leftIconElement'
  | 'rightIconElement'
  | 'onPress'
  | 'selected'
  | 'disabled'
  | 'pressFeedback'
  | 'style'
  | 'testID'
  | 'accessibilityLabel'
  | 'accessibilityRole'
  | 'ref'
> & {
  size: RowSize;
  mode?: InfoRowViewProps['mode'];
  /** Shows a spinner in place of the arrow. The row still takes taps. */
  loading?: boolean;
};

/**
 * Chosen by name, as InfoRowView mirrors only ChevronRight. The choice is made once, when the
 * module loads.
 */
const ONWARDS = isRTL ? 'ArrowLeft' : 'ArrowRight';

/** A row that leads elsewhere. */
export const RedirectionRowView = memo(
  ({ leftIcon, rightIconElement, mode = 'default', loading = false, ...row }: RedirectionRowViewProps) => (
    <InfoRowView
      {...row}
      mode={mode}
      leftIcon={row.leftIconElement ? undefined : leftIcon}
      rightIcon={row.onPress && !loading ? ONWARDS : undefined}
      rightIconElement={
        loading ? (
          <SpinnerView
            size={getInfoRowViewSizeConfig(row.size).iconSize}
            testID={row.testID && `${row.testID}.loader`}
          />
        ) : (
          rightIconElement
        )
      }
    />
  ),
);

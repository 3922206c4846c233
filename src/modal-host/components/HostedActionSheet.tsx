import { useEffect, useEffectEvent } from 'react';
import type { ActionSheetContent } from '#/features/accounts/logic/ActionSheetContent';
import { ActionSheetModal } from '#/legacy-ui/components/modals/ActionSheetModal';
import { actionSheetHost } from '../stores/actionSheetHost';

/** It slides out by itself once it is no longer drawn. */
export const HostedActionSheet = ({ sheet }: { sheet: ActionSheetContent }) => {
  const { id, title, subtitle, options, onViewSheet } = sheet;
  const reportView = useEffectEvent(() => onViewSheet?.());
  useEffect(() => reportView(), []);

  return (
    <ActionSheetModal
      isShowing
      testID={id}
      title={title}
      subtitle={subtitle}
      closeModal={() => actionSheetHost.dismiss(sheet)}
      options={options.map(({ onPress, ...option }) => ({
        ...option,
        // An answer closes the sheet too, but it is no dismissal.
        shouldSkipClose: true,
        onPress: () => {
          actionSheetHost.hide(id);
          onPress();
        },
      }))}
    />
  );
};

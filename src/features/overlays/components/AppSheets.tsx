import { ActionSheets } from '#/modal-host/components/ActionSheets';
import { useIsUppermostPlace } from '../hooks/useIsUppermostPlace';
import { InternetConnectionModal } from './InternetConnectionModal';

/** The sheets that belong to no screen. */
export const AppSheets = () =>
  useIsUppermostPlace() && (
    <>
      <ActionSheets />
      <InternetConnectionModal />
    </>
  );

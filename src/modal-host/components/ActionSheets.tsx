import { observer } from 'mobx-react-lite';
import { loadLater } from '#/platform/loading/loadLater';
import { actionSheetHost } from '../stores/actionSheetHost';

// Sheets are heavy, and most visits see none.
const HostedActionSheet = loadLater(async () => (await import('./HostedActionSheet')).HostedActionSheet);

/** Draws what `actionSheetHost` shows. */
export const ActionSheets = observer(() => (
  <>
    {actionSheetHost.sheets.map((sheet) => (
      <HostedActionSheet key={sheet.id} sheet={sheet} />
    ))}
  </>
));

import { observer } from 'mobx-react-lite';
import { loadLater } from '#/platform/loading/loadLater';
import { OptionalPart } from '#/ui-kit/components/failures/FailureBoundary';
import { actionSheetHost } from '../stores/actionSheetHost';

// Sheets are heavy, and most visits see none.
const HostedActionSheet = loadLater(async () => (await import('./HostedActionSheet')).HostedActionSheet);

/** Draws what `actionSheetHost` shows. */
export const ActionSheets = observer(() => (
  <>
    {actionSheetHost.sheets.map((sheet) => (
      <OptionalPart key={sheet.id} onFailure={() => actionSheetHost.dismiss(sheet)}>
        <HostedActionSheet sheet={sheet} />
      </OptionalPart>
    ))}
  </>
));

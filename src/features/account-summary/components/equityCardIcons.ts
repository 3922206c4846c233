/*
 * Makes the icons for switching accounts, showing and hiding figures, and warning, from their
 * legacy names.
 */
import { createLegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';

export const AccountSwitchSVG = createLegacyIcon('TransferSwitch');
export const EyeSVG = createLegacyIcon('Eye');
export const EyeClosedSVG = createLegacyIcon('EyeOff');
export const WarningSVG = createLegacyIcon('AlertTriangle');

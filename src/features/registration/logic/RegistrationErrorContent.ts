import type { TextSegment } from './linkifyText';

type RegistrationErrorSegment = TextSegment;

export type RegistrationErrorRow = { isBullet: boolean; segments: RegistrationErrorSegment[] };

/** What stands under a field of the registration when one line is not enough. */
export type RegistrationErrorContent = { heading: string; rows: RegistrationErrorRow[] };

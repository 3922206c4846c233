import type { SLTPViewModel } from '#/features/trading/view-models/protection/SLTPViewModel';

/** Also with an amount that nobody can tell yet, which leaves its field empty. */
export const isProtectionFaulty = (editor: SLTPViewModel | undefined): boolean =>
  !!editor && (editor.hasError || (editor.enabled && !editor.isInputHasValue));

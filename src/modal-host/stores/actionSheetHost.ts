import { actionBound, makeObservable, observableRef } from 'mobx';
import type { ActionSheetContent, ActionSheetController } from '#/features/accounts/logic/ActionSheetContent';

/** Keeps the questions that the app asks over whatever screen there is. The latest one lies on top. */
class ActionSheetHost implements ActionSheetController {
  sheets: readonly ActionSheetContent[] = [];

  constructor() {
    makeObservable(this, { sheets: observableRef, show: actionBound, hide: actionBound });
  }

  /** A sheet with the id of one that is open takes its place. */
  show(content: ActionSheetContent): void {
    const isOpen = this.sheets.some(({ id }) => id === content.id);
    this.sheets = isOpen
      ? this.sheets.map((sheet) => (sheet.id === content.id ? content : sheet))
      : [...this.sheets, content];
  }

  hide(id: string): void {
    this.sheets = this.sheets.filter((sheet) => sheet.id !== id);
  }

  /** Closes it without an answer. */
  dismiss({ id, onCloseSheet }: ActionSheetContent): void {
    this.hide(id);
    onCloseSheet?.();
  }
}

export const actionSheetHost = new ActionSheetHost();

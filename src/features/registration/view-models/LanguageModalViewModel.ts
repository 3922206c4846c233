/*
 * Keeps the visibility and the header height of one language sheet, and leaves the choice to the
 * shared selection store. Closing and choosing both hand that store a callback that hides this
 * sheet, so visible stays true here until the callback runs.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { LanguageSelectionStore } from '#/localisation/LanguageSelectionStore';
import type { LanguageName } from '#/localisation/logic/languages';

type Dependencies = {
  readonly languageSelectionStore: Pick<
    LanguageSelectionStore,
    'selectedLanguage' | 'strings' | 'sortedLanguageOptions' | 'onClose' | 'onLanguageSelect'
  >;
};

/** One screen's sheet of languages. The choice itself is the same in all of them. */
export class LanguageModalViewModel {
  visible = false;

  /**
   * Zero until the first layout is reported, so the list has no top padding before that.
   */
  private _bottomSheetHeaderHeight = 0;
  private readonly selection: Dependencies['languageSelectionStore'];

  constructor({ languageSelectionStore }: Dependencies) {
    this.selection = languageSelectionStore;
    // The type argument names the private field, which the key types of makeObservable would
    // otherwise not accept.
    makeObservable<this, '_bottomSheetHeaderHeight'>(this, {
      visible: observable,
      _bottomSheetHeaderHeight: observable,
      modalPaddings: computed,
      onOpen: actionBound,
      handleOnClose: actionBound,
      onHeaderLayout: actionBound,
      onClose: actionBound,
      onLanguageSelect: actionBound,
    });
  }

  get selectedLanguage(): LanguageName {
    return this.selection.selectedLanguage;
  }

  get strings() {
    return this.selection.strings;
  }

  get sortedLanguageOptions(): LanguageName[] {
    return this.selection.sortedLanguageOptions;
  }

  /** The sheet's header lies over the list. */
  get modalPaddings(): { paddingTop: number } {
    return { paddingTop: this._bottomSheetHeaderHeight };
  }

  onOpen(): void {
    this.visible = true;
  }

  /**
   * Bound to the instance by actionBound, so it can be handed over as a bare callback without
   * losing this.
   */
  handleOnClose(): void {
    this.visible = false;
  }

  onHeaderLayout(height: number): void {
    this._bottomSheetHeaderHeight = height;
  }

  onClose(): void {
    this.selection.onClose(this.handleOnClose);
  }

  /**
   * The name goes to the shared store, and nothing about the choice is kept here.
   */
  onLanguageSelect(name: LanguageName): void {
    this.selection.onLanguageSelect(name, this.handleOnClose);
  }
}

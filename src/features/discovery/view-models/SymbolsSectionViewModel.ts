import type { InitializerStore } from '#/state/InitializerStore';
import type { ChartsPreviewViewModel } from './ChartsPreviewViewModel';

/** What the sections of Discover have in common: a row of cards, whose whole list opens as a screen. */
export abstract class SymbolsSectionViewModel {
  abstract readonly chartsPreviewViewModel: ChartsPreviewViewModel;

  /** While it runs, the section loads what it shows. */
  get initializer(): InitializerStore {
    return this.chartsPreviewViewModel.initializer;
  }

  get isInitialLoading(): boolean {
    return this.chartsPreviewViewModel.isInitialLoading;
  }

  get isError(): boolean {
    return this.chartsPreviewViewModel.error !== undefined;
  }

  readonly onRefresh = (): Promise<void> => this.chartsPreviewViewModel.onRefresh();
}

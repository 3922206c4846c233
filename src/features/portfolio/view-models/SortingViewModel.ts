/*
 * Holds the chosen sort of a list and turns it into labels and an icon. The choice starts from the
 * config's default and changes through the option press, which then tells analytics and the owner.
 * Labels are read from the strings at each call, so they are not tied to the language at
 * construction.
 */
import { actionBound, makeObservable, observableRef } from 'mobx';
import type { PortfolioSortField, SortDirection, SortSelection } from '../logic/portfolioSort';
import type { SortingConfig } from '../logic/SortingConfig';

export type SortFieldStrings = { readonly title: string; readonly options: Record<SortDirection, string> };

type Dependencies = {
  /**
   * Partial, so a field may lack strings. Its labels then come out empty instead of throwing.
   */
  getSortingStrings: () => Partial<Record<PortfolioSortField, SortFieldStrings>>;
  trackOptionPress?: (field: PortfolioSortField, direction: SortDirection) => void;
  onAfterOptionPress?: () => void;
};

/** One choice among the ways to sort a list. */
export class SortingViewModel {
  sort: SortSelection;

  private readonly dependencies: Dependencies;
  private readonly config: SortingConfig;

  constructor(dependencies: Dependencies, config: SortingConfig) {
    this.dependencies = dependencies;
    this.config = config;
    this.sort = config.defaultSort;
    // Tracked by reference: observers are told when the whole selection is replaced, not when a
    // field inside it is changed.
    makeObservable(this, { sort: observableRef, onOptionPress: actionBound });
  }

  get selection(): SortSelection {
    return this.sort;
  }

  get sortGroups() {
    return this.config.sortGroups;
  }

  get selectedIconName() {
    return this.getIconName(this.sort.direction);
  }

  get buttonFieldLabel(): string {
    return this.getFieldLabel(this.sort.field);
  }

  get buttonDirectionLabel(): string {
    return this.getDirectionLabel(this.sort.field, this.sort.direction);
  }

  getSortingFieldEntry(field: PortfolioSortField): SortFieldStrings | undefined {
    return this.dependencies.getSortingStrings()[field];
  }

  getFieldLabel(field: PortfolioSortField): string {
    return this.getSortingFieldEntry(field)?.title ?? '';
  }

  getDirectionLabel(field: PortfolioSortField, direction: SortDirection): string {
    return this.getSortingFieldEntry(field)?.options[direction] ?? '';
  }

  getIconName(direction: SortDirection) {
    return this.config.getIconName(direction);
  }

  isOptionSelected(field: PortfolioSortField, direction: SortDirection): boolean {
    // Both halves must match, since each field is offered in more than one direction.
    return this.sort.field === field && this.sort.direction === direction;
  }

  onOptionPress(field: PortfolioSortField, direction: SortDirection): void {
    // The choice is set before the callbacks run, so either of them already reads the new one.
    // Pressing the selected option again still runs both.
    this.sort = { field, direction };
    this.dependencies.trackOptionPress?.(field, direction);
    this.dependencies.onAfterOptionPress?.();
  }
}

import type { DebugMenuStore } from '#/features/diagnostics/stores/DebugMenuStore';

type Dependencies = {
  readonly debugMenuStore: Pick<DebugMenuStore, 'isEnabled' | 'setEnabled'>;
  readonly isDebugMenuFeatureEnabled: boolean;
};

/** The switch of the developers' menu. Whether it shows depends on the build, never on the user. */
export class ProfileMenuDebugMenuToggleViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  get isVisible(): boolean {
    return this.dependencies.isDebugMenuFeatureEnabled;
  }

  get toggleValue(): boolean {
    return this.dependencies.debugMenuStore.isEnabled;
  }

  readonly onToggle = (value: boolean): void => this.dependencies.debugMenuStore.setEnabled(value);
}

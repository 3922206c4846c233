/** A phone set to light. */
export class AppearanceService {
  readonly isDark = false;

  subscribe(): () => void {
    return () => {};
  }
}

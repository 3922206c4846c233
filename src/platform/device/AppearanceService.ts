/*
 * Reads the scheme at each access, so a listener, whose type takes no arguments, can ask `isDark`
 * again.
 */
import { Appearance } from 'react-native';

/** The colour scheme of the phone. */
export class AppearanceService {
  get isDark(): boolean {
    return Appearance.getColorScheme() === 'dark';
  }

  subscribe(listener: () => void): () => void {
    const subscription = Appearance.addChangeListener(listener);
    return () => subscription.remove();
  }
}

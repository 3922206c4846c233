import { type ComponentType, createContext, type PropsWithChildren, useContext } from 'react';
import type { UIKitTheme } from './theme/UIKitTheme';
import { UIKitThemeProvider } from './theme/UIKitThemeProvider';

/** What components of the kits need of the app beside their own properties. Kits know no store. */
export type KitServices = {
  /** Words that components say by themselves, in the user's language. */
  texts: {
    loading: string;
    refresh: string;
    done: string;
    close: string;
    goBack: string;
    increase: string;
    decrease: string;
    marketOpen: string;
    marketStale: string;
    marketClosed: string;
    failed: string;
    tryAgain: string;
  };
  /** Leads back to the screen before. */
  goBack: () => void;
  /** Reports what holds it as a screen of its own while it is shown. */
  ScreenView: ComponentType<{ screenId?: string; location?: string }>;
  /** Whether the newer kit draws the sheets that can be of either. */
  areSheetsRedesigned: boolean;
  /** Hears of what could not be drawn. Without it, a failure is not held back where it arises. */
  reportFailure?: (error: unknown, componentStack: string | null | undefined) => void;
};

const Nothing = () => null;

const KitContext = createContext<KitServices>({
  texts: {
    loading: 'Loading',
    refresh: 'Refresh',
    done: 'Done',
    close: 'Close',
    goBack: 'Go back',
    increase: 'Increase',
    decrease: 'Decrease',
    marketOpen: 'Market open',
    marketStale: 'Prices not updating',
    marketClosed: 'Market closed',
    failed: 'Something went wrong',
    tryAgain: 'Try again',
  },
  goBack: () => {},
  ScreenView: Nothing,
  areSheetsRedesigned: false,
});

export const useKit = (): KitServices => useContext(KitContext);

/** The one provider of both kits. The app fills it; what it leaves out keeps its default. */
export const KitProvider = ({
  theme,
  children,
  texts,
  ...services
}: PropsWithChildren<
  Partial<Omit<KitServices, 'texts'>> & { theme: UIKitTheme; texts?: Partial<KitServices['texts']> }
>) => {
  const defaults = useKit();
  return (
    <KitContext value={{ ...defaults, ...services, texts: { ...defaults.texts, ...texts } }}>
      <UIKitThemeProvider theme={theme}>{children}</UIKitThemeProvider>
    </KitContext>
  );
};

import { createContext, type PropsWithChildren, useContext } from 'react';
import type { UIKitTheme } from './theme/UIKitTheme';
import { UIKitThemeProvider } from './theme/UIKitThemeProvider';

/** What components of the kits need of the app beside their own properties. Kits know no store. */
export type KitServices = {
  /** Words that components say by themselves, in the user's language. */
  texts: { loading: string };
};

const KitContext = createContext<KitServices>({ texts: { loading: 'Loading' } });

export const useKit = (): KitServices => useContext(KitContext);

/** The one provider of both kits. The app fills it. */
export const KitProvider = ({
  theme,
  children,
  ...services
}: PropsWithChildren<KitServices & { theme: UIKitTheme }>) => (
  <KitContext value={services}>
    <UIKitThemeProvider theme={theme}>{children}</UIKitThemeProvider>
  </KitContext>
);

import { useCreateGlobalStyles } from '#/ui-kit/theme/useCreateGlobalStyles';
import { useUIKitTheme } from '#/ui-kit/theme/useUIKitTheme';
import { createTheme, type LegacyTheme } from './LegacyTheme';

/** Makes a component's styles from the theme and from the properties that shape them. */
export type StyleCreator<Params, Styles> = (theme: LegacyTheme, params: Params) => Styles;

export function useTheme(): { theme: LegacyTheme; styles: undefined };
export function useTheme<Params, Styles>(
  createStyles: StyleCreator<Params, Styles>,
  params?: Params,
): { theme: LegacyTheme; styles: Styles };
export function useTheme<Params, Styles>(createStyles?: StyleCreator<Params, Styles>, params?: Params) {
  const theme = createTheme(useUIKitTheme().dark);
  return { theme, styles: createStyles?.(theme, params ?? ({} as Params)) };
}

type LegacyStylesInput = {
  theme: LegacyTheme;
  /** Unlike the paddings of the newer kit, the one at the top holds the extra space as well. */
  safePaddings: { paddingTop: number; paddingBottom: number; extraPadding: number };
  fontScale: number;
};

/** Call it once beside the component. It returns the hook that gives the styles. */
export function makeLegacyStyles<Styles>(createStyles: (input: LegacyStylesInput) => Styles): () => Styles {
  // biome-ignore lint/correctness/noComponentHookFactories: called at module level, so each hook is made once
  return function useStyles() {
    const { theme } = useTheme();
    const { fontScale, safePaddings } = useCreateGlobalStyles();
    const paddingTop = safePaddings.paddingTop + safePaddings.extraPadding;
    return createStyles({ theme, fontScale, safePaddings: { ...safePaddings, paddingTop } });
  };
}

import { makeStyles } from '#/ui-kit/theme/makeStyles';

const overlay = {
  position: 'absolute',
  top: 0,
  start: 0,
  width: '100%',
  height: '100%',
  alignItems: 'center',
  justifyContent: 'center',
} as const;

export const useChartHostStyles = makeStyles(({ theme: { colors } }) => ({
  host: { flexGrow: 1 },
  container: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.surface.primary,
  },
  // Android may crash when it moves a screen with a web view that is wholly opaque.
  webView: { alignSelf: 'stretch', backgroundColor: 'transparent', opacity: 0.99 },
  overlay: { ...overlay, pointerEvents: 'none' },
  overlayInModal: { paddingBottom: '10%' },
  /** Hides the chart. */
  cover: { ...overlay, overflow: 'hidden', backgroundColor: colors.surface.primary },
}));

import { makeStyles } from '#/ui-kit/theme/makeStyles';

/** The room around a widget, which takes it itself, so that an absent one leaves no gap. */
export const useWidgetStyle = () => useStyles().widget;

const useStyles = makeStyles(({ theme: { spacing } }) => ({
  widget: { marginHorizontal: spacing[16], marginBottom: spacing[16] },
}));

/*
 * Draws one choice in a list of sorting options, as a selectable row with a small icon at its
 * left. It keeps no state: the caller says which row is selected and what a press does.
 */
import { IconView } from '#/ui-kit/components/icons/IconView';
import type { IconName } from '#/ui-kit/components/icons/iconList';
import { SingleSelectionRowView } from '#/ui-kit/components/rows/SingleSelectionRowView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

type PortfolioSortingOptionRowViewProps = {
  label: string;
  icon: IconName;
  selected: boolean;
  testID: string;
  onPress: () => void;
};

/**
 * The icon is taken out of the props because the row wants a render function for it. The rest is
 * spread first, so the size, mode and styles set here win.
 */
export const PortfolioSortingOptionRowView = ({ icon, ...row }: PortfolioSortingOptionRowViewProps) => {
  const styles = useStyles();
  return (
    <SingleSelectionRowView
      {...row}
      size="lg"
      mode="default"
      renderLeftIcon={() => <IconView icon={icon} size={16} />}
      rightIconStyle={styles.mark}
      style={styles.row}
    />
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  row: { gap: spacing[4], paddingHorizontal: spacing[12] },
  mark: { borderRadius: radius.pill, backgroundColor: colors.surface.primary },
}));

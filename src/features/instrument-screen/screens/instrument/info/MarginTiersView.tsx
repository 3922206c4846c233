/*
 * Draws the tiers of a margin rate as a table of TitleValueView rows, each wrapped in an animation
 * with a delay of its own. Whether the table is open is decided by the caller.
 */
import { View } from 'react-native';
import type { InfoTabScreenViewModel } from '#/features/instruments/view-models/InfoTabScreenViewModel';
import { useStrings } from '#/localisation/useStrings';
import { Rising } from '#/platform/animation/Rising';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { infoTabTestIds } from './infoTabTestIds';
import { TitleValueView } from './TitleValueView';

/**
 * Multiplied by the row's index, so the row with index 3 starts after 300 ms.
 */
const STAGGER_MS = 100;

type MarginTiersViewProps = { tierData: InfoTabScreenViewModel['marginTierData']; isExpanded: boolean };

/** Which margin rate holds for which part of a trade's size. The rows come in one after another. */
export const MarginTiersView = ({ tierData, isExpanded }: MarginTiersViewProps) => {
  const styles = useStyles();
  const { labels } = useStrings().instrumentScreen.infoSheet;
  // Closing removes the rows instead of hiding them, so each opening mounts them anew and they can
  // rise again.
  if (!isExpanded) return null;
  // End volume and rate together make the key, so no two tiers may share both. The separator
  // relies on tiers being numbered from 1: of three, the first two get a line and the third does
  // not.
  return (
    <View style={styles.table}>
      {tierData.map(({ tier, index, tierNumber, tierVolumeRange, marginRate }) => (
        <Rising key={`${tier.endVolume} ${tier.value}`} delayMs={index * STAGGER_MS}>
          <TitleValueView
            testID={`${infoTabTestIds.tier}.${tierNumber}`}
            title={`${labels.tier} ${tierNumber}`}
            subtitle={tierVolumeRange}
            value={marginRate}
            showSeparator={tierNumber < tierData.length}
            style={styles.row}
            titleStyle={styles.title}
          />
        </Rising>
      ))}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing } }) => ({
  table: {
    marginTop: spacing[16],
    borderRadius: radius.sm,
    overflow: 'hidden',
    backgroundColor: colors.surface.tonal.default,
  },
  row: { paddingVertical: spacing[12] },
  title: { color: colors.text.primary },
}));

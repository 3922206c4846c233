/*
 * Centres a picture above a localised maintenance text, with test ids supplied by the caller.
 */
import { StyleSheet, View } from 'react-native';
import { SettingsErrorPicture } from '#/legacy-ui/illustrations/SettingsErrorPicture';
import { useStrings } from '#/localisation/useStrings';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';

type TrendingMaintenanceViewProps = { testIds: { container: string; icon: string; text: string } };

/** Stands in place of a ranked list whose server is being worked on. */
export const TrendingMaintenanceView = ({ testIds }: TrendingMaintenanceViewProps) => {
  // The wording comes from the discover screen's strings, so a use elsewhere would show the same
  // text.
  const { maintenanceView } = useStrings().discoverScreen.trending;
  return (
    <View role="status" testID={testIds.container} style={styles.column}>
      <SettingsErrorPicture testID={testIds.icon} />
      <TextView testID={testIds.text} preset="Body/XS" color="secondary" align="center">
        {maintenanceView.description}
      </TextView>
    </View>
  );
};

/**
 * The column grows to fill its parent, which needs a height of its own for the content to sit in
 * the middle.
 */
const styles = StyleSheet.create({
  column: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing[16],
    padding: spacing[32],
  },
});

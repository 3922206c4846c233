/*
 * Shows an illustration above a given title, centred, for a list that could not be loaded.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SettingsErrorPicture } from '#/legacy-ui/illustrations/SettingsErrorPicture';
import { TextView } from '#/ui-kit/components/text/TextView';
import { spacing } from '#/ui-kit/tokens/layout';
import { listStateTestIds } from '../../../components/list-states/listStateTestIds';

/**
 * The containerStyle is applied after the column's own style, so a caller can override its padding
 * or gap.
 */
type PortfolioErrorListViewProps = { title: string; containerStyle?: StyleProp<ViewStyle> };

export const PortfolioErrorListView = ({ title, containerStyle }: PortfolioErrorListViewProps) => {
  // The alert role stands on the column, so it covers the picture and the title together.
  return (
    <View accessibilityRole="alert" style={[styles.column, containerStyle]}>
      <SettingsErrorPicture />
      <TextView
        testID={`${listStateTestIds.consolidatedFailedToLoad.name}.title`}
        preset="Body/SM"
        color="secondary"
        align="center"
      >
        {title}
      </TextView>
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: spacing[12], paddingTop: spacing[48], paddingHorizontal: spacing[16] },
});

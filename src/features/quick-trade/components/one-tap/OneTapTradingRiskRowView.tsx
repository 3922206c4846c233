/*
 * Draws one point of the one-tap explanation, an icon with its text beside it.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { LegacyIcon } from '#/legacy-ui/components/icons/LegacyIcon';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';

/**
 * The text is a node and not a string, because a sentence may carry a bold word inside.
 */
type OneTapTradingRiskRowViewProps = { IconComponent: LegacyIcon; text: ReactNode; testID: string };

export const OneTapTradingRiskRowView = ({ IconComponent, text, testID }: OneTapTradingRiskRowViewProps) => {
  const styles = useStyles();
  return (
    <View testID={testID} style={styles.row}>
      <IconComponent width={24} height={24} stroke={styles.iconColor} />
      <TextView preset="Body/SM" style={styles.text}>
        {text}
      </TextView>
    </View>
  );
};

/**
 * The text fills the rest of the row, and its small top padding lowers the first line towards the
 * middle of the icon.
 */
const useStyles = makeStyles(({ theme: { colors, spacing } }) => ({
  iconColor: colors.text.primary,
  row: { flexDirection: 'row', gap: spacing[12] },
  text: { flex: 1, paddingTop: spacing[2] },
}));

/*
 * Sets a label and whatever the caller passes as children in one row, such as a checkbox or a
 * colour swatch.
 */
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';

type Props = PropsWithChildren<{ label: string; testId: string; rowTestId?: string }>;

/** A label with a small thing at the end of its row. */
export const IndicatorSettingLabel = ({ label, testId, rowTestId, children }: Props) => {
  const styles = useStyles();
  return (
    <View testID={rowTestId} style={styles.row}>
      <Text testID={`${testId}.label`} style={styles.label}>
        {label}
      </Text>
      {children}
    </View>
  );
};

/**
 * The label takes the free width, which moves the children to the end. Its flex and colour follow
 * the spread, so they win over the typeface's.
 */
const useStyles = makeLegacyStyles(
  ({ theme: { colors, typeface } }) =>
    ({
      row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
      label: { ...typeface.label.m, flex: 1, color: colors.product.text.strong },
    }) as const,
);

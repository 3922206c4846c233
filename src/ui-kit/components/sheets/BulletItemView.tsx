/*
 * Draws a bullet and its text as one line, with any children stacked below it. The list item props
 * and the label go on the line alone, so nested bullets are items of their own.
 */
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { listItem } from '#/platform/accessibility/listItem';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TextView } from '../text/TextView';

type BulletItemViewProps = PropsWithChildren<{ text: string; nested?: boolean }>;

export const BulletItemView = ({ text, nested = false, children }: BulletItemViewProps) => {
  const styles = useStyles();
  return (
    <View style={styles.item}>
      <View {...listItem} accessibilityLabel={text} style={[styles.line, nested && styles.nested]}>
        <TextView preset="Label/SM">•</TextView>
        <TextView preset="Label/SM" style={styles.text}>
          {text}
        </TextView>
      </View>
      {children}
    </View>
  );
};

/**
 * `flex: 1` wraps long text beside the bullet, and `flex-start` keeps the bullet at its first
 * line.
 */
const useStyles = makeStyles(({ theme: { spacing } }) => ({
  item: { gap: spacing[8] },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing[8] },
  nested: { paddingStart: spacing[16] },
  text: { flex: 1 },
}));

/*
 * Draws a bordered card with an optional heading, then a line for each info row, then whatever
 * children the caller adds. The trading conditions pass only children, while the swap rates pass
 * rows and children together.
 */
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import type { InfoRow } from '#/features/instruments/view-models/InfoTabScreenViewModel';
import { TextView } from '#/ui-kit/components/text/TextView';
import { makeStyles } from '#/ui-kit/theme/makeStyles';
import { TitleValueView } from './TitleValueView';

type InfoCardViewProps = PropsWithChildren<{
  title?: { name: string };
  infoRows?: readonly InfoRow[];
  testID?: string;
}>;

/**
 * A row's id is its React key, so it must be unique within the card. It also ends the row's test
 * id: card "a" and row "b" give "a.b", and without a test id on the card the rows get none. Every
 * row has a separator, the last one too, which parts it from the children.
 */
export const InfoCardView = ({ title, infoRows = [], testID, children }: InfoCardViewProps) => {
  const styles = useStyles();
  return (
    <View testID={testID} style={styles.card}>
      {title && (
        <TextView accessibilityRole="header" preset="Label/MD" style={styles.title}>
          {title.name}
        </TextView>
      )}
      {infoRows.map(({ id, label, value }) => (
        <TitleValueView
          key={id}
          testID={testID && `${testID}.${id}`}
          title={label}
          value={value}
          showSeparator
          style={styles.row}
        />
      ))}
      {children}
    </View>
  );
};

const useStyles = makeStyles(({ theme: { colors, radius, spacing, stroke } }) => ({
  card: { borderRadius: radius.md, borderWidth: stroke.xs, borderColor: colors.stroke.primary },
  title: { padding: spacing[16], paddingBottom: spacing[4] },
  row: { paddingVertical: spacing[16] },
}));

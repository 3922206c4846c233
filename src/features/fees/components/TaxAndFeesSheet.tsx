/*
 * Shows the tax and fees texts in a sheet, with buttons that lead to the pages behind them. The
 * caller owns the visibility through isShowing and closeModal; the sheet keeps no open state of
 * its own.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { EitherSheet } from '#/legacy-ui/components/modals/EitherSheet';
import { useTapGuard } from '#/legacy-ui/components/modals/useTapGuard';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';
import { buildTestIds } from '#/test-ids/buildTestIds';
import { type TaxAndFeesOptions, useTaxAndFees } from '../hooks/useTaxAndFees';
import { TaxAndFeesLinksView } from './TaxAndFeesLinksView';

type TaxAndFeesSheetProps = TaxAndFeesOptions & {
  isShowing: boolean;
  /**
   * Required here, and used twice: as the sheet's onClose and, within options, by useTaxAndFees.
   */
  closeModal: () => void;
  testID?: string;
};

/**
 * These ids are fixed; the testID prop changes only the id of the sheet itself.
 */
const testIds = buildTestIds('taxAndFeesSheet', { title: true, description: true, buttons: true });

/** Tells that a profit or loss is subject to fees, and leads to the pages about them. */
export const TaxAndFeesSheet = observer(({ isShowing, testID, ...options }: TaxAndFeesSheetProps) => {
  const styles = useStyles();
  const { title, description, links } = useTaxAndFees(options);
  // Each link's open is wrapped below to pass through this guard, which follows isShowing. A link
  // handed on unwrapped would bypass it.
  const guardTap = useTapGuard(isShowing);

  return (
    <EitherSheet
      testID={testID || 'TaxAndFeesSheet'}
      accessibilityLabel={title}
      visible={isShowing}
      onClose={options.closeModal}
      bottomInset={0}
      older={{ safeArea: 'top', style: styles.olderSheet }}
    >
      <View style={styles.content}>
        <Text testID={testIds.title} accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <Text testID={testIds.description} style={styles.description}>
          {description}
        </Text>
        <TaxAndFeesLinksView
          testID={testIds.buttons}
          links={links.map((link) => ({ ...link, open: () => guardTap(link.open) }))}
          style={styles.links}
        />
      </View>
    </EitherSheet>
  );
});

/**
 * The safe area padding at the bottom goes to the older sheet's style only, while bottomInset is
 * set to 0.
 */
const useStyles = makeLegacyStyles(
  ({ theme: { colors, typeface }, safePaddings }) =>
    ({
      olderSheet: { paddingBottom: safePaddings.paddingBottom },
      content: { gap: 8, paddingBottom: 8 },
      title: { ...typeface.title.m, textAlign: 'center', color: colors.product.text.strong },
      description: { ...typeface.label.s, textAlign: 'center', color: colors.product.text.subdued },
      links: { marginTop: 16 },
    }) as const,
);

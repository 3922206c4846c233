import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { BaseModal } from '#/legacy-ui/components/modals/BaseModal';
import { useTapGuard } from '#/legacy-ui/components/modals/useTapGuard';
import { makeLegacyStyles } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';
import { useStores } from '#/root/useStores';
import { buildTestIds } from '#/test-ids/buildTestIds';
import { BottomSheetView } from '#/ui-kit/components/sheets/BottomSheetView';
import { type TaxAndFeesOptions, useTaxAndFees } from '../hooks/useTaxAndFees';
import { TaxAndFeesLinksView } from './TaxAndFeesLinksView';

type TaxAndFeesSheetProps = TaxAndFeesOptions & {
  isShowing: boolean;
  closeModal: () => void;
  testID?: string;
};

const testIds = buildTestIds('taxAndFeesSheet', { title: true, description: true, buttons: true });

/** Tells that a profit or loss is subject to fees, and leads to the pages about them. */
export const TaxAndFeesSheet = observer(({ isShowing, testID, ...options }: TaxAndFeesSheetProps) => {
  const styles = useStyles();
  const { featureFlagsStore } = useStores();
  const { title, description, links } = useTaxAndFees(options);
  const guardTap = useTapGuard(isShowing);
  const sheet = { testID: testID || 'TaxAndFeesSheet', accessibilityLabel: title };

  const content = (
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
  );

  return featureFlagsStore.get('BASE_MODAL_BOTTOMSHEET_2026_08')?.payload ? (
    <BottomSheetView {...sheet} visible={isShowing} onClose={options.closeModal} bottomInset={0}>
      {content}
    </BottomSheetView>
  ) : (
    <BaseModal
      {...sheet}
      isShowing={isShowing}
      closeModal={options.closeModal}
      swipeDirection="down"
      safeArea="top"
      hideHeader
      hideCloseButton
      style={styles.legacySheet}
    >
      {content}
    </BaseModal>
  );
});

const useStyles = makeLegacyStyles(
  ({ theme: { colors, typeface }, safePaddings }) =>
    ({
      legacySheet: { paddingBottom: safePaddings.paddingBottom },
      content: { gap: 8, paddingBottom: 8 },
      title: { ...typeface.title.m, textAlign: 'center', color: colors.product.text.strong },
      description: { ...typeface.label.s, textAlign: 'center', color: colors.product.text.subdued },
      links: { marginTop: 16 },
    }) as const,
);

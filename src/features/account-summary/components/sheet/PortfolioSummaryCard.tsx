/*
 * Lists the figures of the active account in rows and chooses for each between a loader, a masked
 * form and the value. The hook delivers raw numbers, labels and formatting; the two render helpers
 * turn them into rows that behave alike, and the margin level has a row of its own because it is a
 * percentage coloured by severity. The presentation decides how the fees are explained: on a
 * screen the label of the profit opens a separate sheet, while within a sheet the explanation and
 * its links stand in the card itself.
 */
import { observer } from 'mobx-react-lite';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { TaxAndFeesLinksView } from '#/features/fees/components/TaxAndFeesLinksView';
import { TaxAndFeesSheet } from '#/features/fees/components/TaxAndFeesSheet';
import { TextWithTooltipView } from '#/features/fees/components/TextWithTooltipView';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';
import { NumberView } from '#/ui-kit/components/text/NumberView';
import { TrendText } from '#/ui-kit/components/text/TrendText';
import { type PresentationMode, usePortfolioSummaryCard } from '../../hooks/usePortfolioSummaryCard';
import { MarginLevelType } from '../../logic/marginThresholds';
import { StaleMetricsComponent } from '../StaleMetricsComponent';
import { SummaryValueRowView } from '../SummaryValueRowView';
import { portfolioSummaryCardTestIds } from './portfolioSummaryCardTestIds';

type PortfolioSummaryCardProps = {
  /**
   * Off by default, and then neither the row nor its loader is drawn.
   */
  showMarginLevel?: boolean;
  /**
   * Applied after the card's own style, so it wins; the account sheet uses this to remove the
   * horizontal padding.
   */
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Defaults to `screen`. With `modal`, `closeModal` should come along, as the links leave from
   * inside a sheet.
   */
  presentationMode?: PresentationMode;
  /** Closes the sheet that holds the card, before a page opens. */
  closeModal?: () => void;
  /** With either of these no figure is to be expected, and a missing one shows its dash. */
  isErrorOnLoadSymbols?: boolean;
  /**
   * Set for temporary accounts, whose figures would otherwise remain loaders.
   */
  showDefaultValues?: boolean;
};

const { name: cardId, labels: ids, plTaxInfo: taxIds } = portfolioSummaryCardTestIds;

const AMOUNT_LOADER = { width: 116, height: 16, borderRadius: 8 };
/**
 * Narrower than an amount's loader, since a percentage is shorter; height and radius stay shared.
 */
const LEVEL_LOADER = { ...AMOUNT_LOADER, width: 48 };
/**
 * Stands to the right of the masked margin level, where the sign of the real value is too.
 */
const PER_CENT = { kind: 'unit', value: '%', position: 'right' } as const;

/** Profit or loss, free margin, equity and margin level of the active account. */
export const PortfolioSummaryCard = observer(
  ({
    showMarginLevel = false,
    containerStyle,
    presentationMode = 'screen',
    closeModal,
    isErrorOnLoadSymbols = false,
    showDefaultValues = false,
  }: PortfolioSummaryCardProps) => {
    const { styles } = useTheme(stylesCreator);
    // Gets `closeModal` so that the hook can close the surrounding sheet before it opens a page.
    const card = usePortfolioSummaryCard(presentationMode, closeModal);
    // Decides what a missing figure means. While true it is on its way and gets a loader; as soon
    // as either flag is set it falls through to the formatter, which yields "-".
    const isExpected = !isErrorOnLoadSymbols && !showDefaultValues;

    // Shared by the plain labels. On a screen the profit's label is the exception, being pressable
    // there.
    const renderLabel = (text: string, testID: string) => (
      <Text testID={testID} style={styles.label}>
        {text}
      </Text>
    );
    // Compares with undefined rather than testing for truth, because 0 is a real amount: it must
    // read "$0.00" and not load forever. The masked form and the value carry the same test ID, so
    // a lookup works in either state. Just the profit is coloured, and only if it is known, so a
    // dash stays neutral. For example, an undefined amount with `isExpected` true loads, and with
    // it false shows an uncoloured "-".
    const renderAmount = (amount: number | undefined, testID: string, isProfit = false) => (
      <SummaryValueRowView
        isLoading={isExpected && amount === undefined}
        isMasked={card.isPortfolioMasking}
        loaderStyle={AMOUNT_LOADER}
        maskedProps={{ symbol: { kind: 'currency', code: card.currency }, testID }}
        valueComponent={
          <TrendText
            testId={testID}
            value={card.formatAmount(amount, isProfit)}
            isColored={isProfit && amount !== undefined}
            textStyles={styles.value}
          />
        }
      />
    );

    // The margin level waits only while both equity and used margin are missing; one of them is
    // enough to end its loader, and the level then shows whatever the hook makes of it. The fees
    // sheet is mounted just outside modal mode, so no second sheet is placed inside the one that
    // holds the card.
    return (
      <View testID={cardId} style={[styles.card, containerStyle]}>
        <StaleMetricsComponent />
        <View style={styles.row}>
          {card.isModal ? (
            renderLabel(card.profitOrLossLabel, ids.pl)
          ) : (
            <TextWithTooltipView
              testID={ids.pl}
              title={card.profitOrLossLabel}
              onTooltipPress={card.openModal}
            />
          )}
          {renderAmount(card.unrealizedPl, ids.plValue, true)}
        </View>
        {card.isModal && (
          <View style={styles.taxInfo}>
            <Text testID={taxIds.title} style={styles.taxTitle}>
              {card.plTaxTitle}
            </Text>
            <Text testID={taxIds.description} style={styles.taxDescription}>
              {card.plTaxDescription}
            </Text>
            <TaxAndFeesLinksView testID={taxIds.buttons} links={card.plTaxLinks} style={styles.taxLinks} />
          </View>
        )}
        <View style={[styles.row, styles.divided]}>
          {renderLabel(card.labels.freeMargin, ids.freeMargin)}
          {renderAmount(card.freeMargin, ids.freeMarginValue)}
        </View>
        <View style={[styles.row, styles.divided]}>
          {renderLabel(card.labels.equity, ids.equity)}
          {renderAmount(card.equity, ids.equityValue)}
        </View>
        {showMarginLevel && (
          <View style={[styles.row, styles.divided]}>
            {renderLabel(card.labels.marginLevel, ids.marginLevel)}
            <SummaryValueRowView
              isLoading={isExpected && card.equity === undefined && card.usedMargin === undefined}
              isMasked={card.isPortfolioMasking}
              loaderStyle={LEVEL_LOADER}
              maskedProps={{ symbol: PER_CENT, testID: ids.marginLevelValue }}
              valueComponent={
                <NumberView
                  testID={ids.marginLevelValue}
                  value={card.marginLevel}
                  maxFontSizeMultiplier={1}
                  style={[styles.value, styles.levels[card.marginLevelType]]}
                />
              }
            />
          </View>
        )}
        {!card.isModal && <TaxAndFeesSheet isShowing={card.isShowing} closeModal={card.closeModal} />}
      </View>
    );
  },
);

/**
 * `levels` is indexed by the margin level's type, so a new type needs an entry here or its figure
 * loses its colour. Tabular digits are equally wide, which keeps a figure from shifting sideways
 * as it changes. `as const` preserves literals such as 'row', which the style types require in
 * place of plain strings.
 */
const stylesCreator = ({ colors: { product }, radius, typeface }: LegacyTheme) =>
  ({
    card: { paddingHorizontal: 16, borderRadius: radius.xs, backgroundColor: product.background.secondary },
    row: {
      minHeight: 44,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 16,
    },
    divided: { borderTopWidth: 1, borderTopColor: product.rowDivider },
    label: { ...typeface.body.m, flexShrink: 1, color: product.text.subdued },
    value: { ...typeface.label.m, fontVariant: ['tabular-nums'] } satisfies TextStyle,
    levels: {
      [MarginLevelType.NORMAL]: { color: product.text.strong },
      [MarginLevelType.WARNING]: { color: product.brand.warning },
      [MarginLevelType.ERROR]: { color: product.brand.destructive },
    },
    taxInfo: { gap: 2, paddingBottom: 12 },
    taxTitle: { ...typeface.label.s, color: product.text.strong },
    taxDescription: { ...typeface.body.s, color: product.text.subdued },
    taxLinks: { marginTop: 8 },
  }) as const;

/*
 * Draws a centred header line about fees which folds out a description and the link buttons. The
 * texts and links come from useTaxAndFees, while whether it is open is local state that starts
 * closed at each mount. The header text and the arrow beside it share one toggle, so either opens
 * or closes the body.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { SvgButton } from '#/legacy-ui/components/buttons/SvgButton';
import { ArrowDownSVG, ArrowUpSVG } from '#/legacy-ui/components/icons/legacyIcons';
import { BaseAccordion } from '#/legacy-ui/components/sections/BaseAccordion';
import type { LegacyTheme } from '#/legacy-ui/theme/LegacyTheme';
import { useTheme } from '#/legacy-ui/theme/useTheme';
import { Text } from '#/platform/text/Text';
import { useStores } from '#/root/useStores';
import { useTaxAndFees } from '../hooks/useTaxAndFees';
import { TaxAndFeesLinksView } from './TaxAndFeesLinksView';
import { TextWithTooltipView } from './TextWithTooltipView';

type FeesAccordionProps = {
  /**
   * Prefix for the ids of the parts: "x" gives "x.taxTooltip", "x.content" and, through the links
   * view, "x.buttons.fees".
   */
  testID: string;
  closeModal?: () => void;
  /** For as long as the sheet around it must stay. */
  areLinksDisabled?: boolean;
  /**
   * Applied after the title style, so it wins where both set a property.
   */
  tooltipTextStyles?: StyleProp<TextStyle>;
  /**
   * Colours the icon of the header text and the arrow; without it the arrow takes the strong text
   * colour of the theme.
   */
  iconColor?: string;
  /**
   * Where the accordion stands, for tracking. It is also handed to useTaxAndFees; without it a
   * toggle sends no event.
   */
  analyticsLocation?: string;
};

/** Says under a profit or loss that fees come off it, and unfolds the links to them. */
export const FeesAccordion = observer(
  ({
    testID,
    closeModal,
    areLinksDisabled,
    tooltipTextStyles,
    iconColor,
    analyticsLocation,
  }: FeesAccordionProps) => {
    const { theme, styles } = useTheme(stylesCreator);
    const { analyticsStore } = useStores();
    const { title, description, links } = useTaxAndFees({ closeModal, analyticsLocation });
    const [isOpen, setIsOpen] = useState(false);

    const toggle = () => {
      // Opening and closing send the same event, with nothing in it to tell them apart.
      if (analyticsLocation) {
        analyticsStore.track('Button Clicked', {
          type: 'Click',
          link_text: 'P&L subject to fees',
          location: analyticsLocation,
        });
      }
      setIsOpen(!isOpen);
    };

    // The arrow is hidden from assistive technology and out of the tab order, because the text
    // next to it already does the same and reports the expanded state.
    return (
      <BaseAccordion
        testID={testID}
        isOpen={isOpen}
        headerContainerStyle={styles.header}
        header={
          <>
            <TextWithTooltipView
              testID={`${testID}.taxTooltip`}
              title={title}
              reverseOrder
              isExpanded={isOpen}
              iconColor={iconColor}
              onTooltipPress={toggle}
              style={styles.tooltip}
              textStyle={[styles.title, tooltipTextStyles]}
            />
            <SvgButton
              testID={`${testID}.taxTooltipArrow`}
              aria-hidden
              tabIndex={-1}
              Icon={isOpen ? ArrowUpSVG : ArrowDownSVG}
              iconProps={{ strokeWidth: 2 }}
              width={12}
              height={12}
              fillSecondary={iconColor ?? theme.colors.product.text.strong}
              onPress={toggle}
            />
          </>
        }
        body={
          <View testID={`${testID}.content`} style={styles.body}>
            <Text testID={`${testID}.description`} style={styles.description}>
              {description}
            </Text>
            <TaxAndFeesLinksView testID={`${testID}.buttons`} links={links} disabled={areLinksDisabled} />
          </View>
        }
      />
    );
  },
);

/**
 * The const assertion keeps values such as 'row' as literals, which the style types ask for. The
 * tooltip may shrink, so a long title leaves room for the arrow.
 */
const stylesCreator = ({ colors: { product }, typeface }: LegacyTheme) =>
  ({
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      paddingVertical: 8,
    },
    tooltip: { flexShrink: 1 },
    title: { color: product.text.strong },
    body: { gap: 12, paddingBottom: 16 },
    description: { ...typeface.body.s, textAlign: 'center', color: product.text.subdued },
  }) as const;

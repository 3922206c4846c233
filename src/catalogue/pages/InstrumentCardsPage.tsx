/*
 * Shows instrument cards, trend texts and skeletons with fixed sample values, so that their
 * variants can be compared on one page. It holds no state, and pressing a card changes nothing
 * here.
 */
import { View } from 'react-native';
import { InstrumentCardLoaderView } from '#/ui-kit/components/instrument-cards/InstrumentCardLoaderView';
import { InstrumentCardView } from '#/ui-kit/components/instrument-cards/InstrumentCardView';
import { SkeletonView } from '#/ui-kit/components/skeleton/SkeletonView';
import { TrendText } from '#/ui-kit/components/text/TrendText';
import { radius, spacing } from '#/ui-kit/tokens/layout';
import { Row, Sample, Section } from '../Sections';

/**
 * An empty handler, so the cards are given an onPress without leading anywhere.
 */
const press = () => {};

/**
 * The cards cover a rise, a fall, a zero change, a price of "-" with no change at all, and a long
 * name held to a width of 170. Among the trends, isGreen and isRed name the colour outright, which
 * is how "*****" can be red though it has no sign; isColored names none and leaves the choice to
 * TrendText. The skeletons differ in whether width is left out, a number or a percentage.
 */
export const InstrumentCardsPage = () => (
  <>
    <Section title="Cards">
      <Row>
        <InstrumentCardView name="EURUSD" price="1.08432" change="0.42%" isChangeColored onPress={press} />
        <InstrumentCardView name="XAUUSD" price="2,391.45" change="-1.18%" isChangeColored onPress={press} />
        <InstrumentCardView name="USDJPY" price="149.120" change="0.00%" onPress={press} />
        <InstrumentCardView name="GBPUSD" price="-" onPress={press} />
        <InstrumentCardView
          name="An instrument with a long name"
          price="1,234,567.89"
          change="-12.70%"
          isChangeColored
          onPress={press}
          style={{ width: 170 }}
        />
      </Row>
      <Sample name="loading">
        <View style={{ flexDirection: 'row' }}>
          <InstrumentCardLoaderView />
          <InstrumentCardLoaderView />
        </View>
      </Sample>
    </Section>
    <Section title="Trends">
      <Row>
        <TrendText value="0.00" />
        <TrendText value="+124.50" isGreen />
        <TrendText value="-124.50" isRed />
        <TrendText value="+1.20%" isColored />
        <TrendText value="-1.20%" isColored />
        <TrendText value="*****" isRed />
      </Row>
    </Section>
    <Section title="Skeletons">
      <SkeletonView height={18} />
      <View style={{ flexDirection: 'row', gap: spacing[8] }}>
        <SkeletonView width={44} height={44} style={{ borderRadius: radius.pill }} />
        <SkeletonView height={44} style={{ borderRadius: radius.sm }} />
        <SkeletonView width="25%" height={44} />
      </View>
    </Section>
  </>
);

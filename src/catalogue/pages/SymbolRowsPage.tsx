import { LivePriceList } from '../LivePriceList';
import { Section } from '../Sections';

export const SymbolRowsPage = () => (
  <Section title="Live">
    <LivePriceList />
  </Section>
);

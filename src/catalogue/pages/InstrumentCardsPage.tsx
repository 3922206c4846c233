import { Section } from '../Sections';

export const InstrumentCardsPage = () => <Section title="To come">{null}</Section>;

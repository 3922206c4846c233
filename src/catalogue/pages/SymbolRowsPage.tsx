import { Section } from '../Sections';

export const SymbolRowsPage = () => <Section title="To come">{null}</Section>;

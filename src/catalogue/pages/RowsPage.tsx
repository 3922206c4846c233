import { Section } from '../Sections';

export const RowsPage = () => <Section title="To come">{null}</Section>;

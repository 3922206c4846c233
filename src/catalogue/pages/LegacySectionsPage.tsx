import { Section } from '../Sections';

export const LegacySectionsPage = () => <Section title="To come">{null}</Section>;

import { Section } from '../Sections';

export const LegacyInputsPage = () => <Section title="To come">{null}</Section>;

import { Section } from '../Sections';

export const LegacyModalsPage = () => <Section title="To come">{null}</Section>;

import { Section } from '../Sections';

export const LegacyButtonsPage = () => <Section title="To come">{null}</Section>;

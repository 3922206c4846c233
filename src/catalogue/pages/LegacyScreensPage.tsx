import { Section } from '../Sections';

export const LegacyScreensPage = () => <Section title="To come">{null}</Section>;

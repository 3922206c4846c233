import { Section } from '../Sections';

export const TabsPage = () => <Section title="To come">{null}</Section>;

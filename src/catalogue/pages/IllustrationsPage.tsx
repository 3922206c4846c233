import { Section } from '../Sections';

export const IllustrationsPage = () => <Section title="To come">{null}</Section>;

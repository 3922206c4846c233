import { Section } from '../Sections';

export const ChipsPage = () => <Section title="To come">{null}</Section>;

import { Section } from '../Sections';

export const DatesPage = () => <Section title="To come">{null}</Section>;

import { Section } from '../Sections';

export const BarsPage = () => <Section title="To come">{null}</Section>;

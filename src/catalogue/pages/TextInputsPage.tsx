import { Section } from '../Sections';

export const TextInputsPage = () => <Section title="To come">{null}</Section>;

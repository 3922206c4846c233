import { Section } from '../Sections';

export const CheckboxesPage = () => <Section title="To come">{null}</Section>;

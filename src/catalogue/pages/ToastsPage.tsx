import { Section } from '../Sections';

export const ToastsPage = () => <Section title="To come">{null}</Section>;

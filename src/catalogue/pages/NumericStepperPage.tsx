import { Section } from '../Sections';

export const NumericStepperPage = () => <Section title="To come">{null}</Section>;

import { Section } from '../Sections';

export const PhoneNumberPage = () => <Section title="To come">{null}</Section>;

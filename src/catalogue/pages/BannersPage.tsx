import { Section } from '../Sections';

export const BannersPage = () => <Section title="To come">{null}</Section>;

import { Section } from '../Sections';

export const DropdownsPage = () => <Section title="To come">{null}</Section>;

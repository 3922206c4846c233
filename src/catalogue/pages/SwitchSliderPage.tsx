import { Section } from '../Sections';

export const SwitchSliderPage = () => <Section title="To come">{null}</Section>;

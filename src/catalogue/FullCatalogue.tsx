import { Catalogue } from './Catalogue';
import { KIT_PAGES, LEGACY_PAGES } from './pages';

export const FullCatalogue = () => <Catalogue kitPages={KIT_PAGES} legacyPages={LEGACY_PAGES} />;

import { registerRootComponent } from 'expo';
import { App } from '#/app/App';
import { openCatalogue } from '#/app/openCatalogue';

if (!openCatalogue()) registerRootComponent(App);

import { openApp } from '#/app/openApp';

openApp();

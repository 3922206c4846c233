import { buildWeb, WEB_BUILD } from './buildWeb.ts';

await buildWeb();
console.log(`The app for the browser lies in ${WEB_BUILD}`);

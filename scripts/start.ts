import { buildWeb } from './buildWeb.ts';
import { runBesideSandbox } from './runBesideSandbox.ts';
import { serveWeb } from './serveWeb.ts';

await runBesideSandbox('npm start', async (place) => {
  await buildWeb();
  await serveWeb(place);
});

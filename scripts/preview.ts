import { listen } from '../sandbox/http/listen';
import { builtApp } from './builtApp';
import { createFrontServer } from './frontServer';
import { ensureWebBuild } from './webBuild';

async function main() {
  ensureWebBuild();
  const port = await listen(createFrontServer(builtApp, process.env), Number(process.env.PORT || 4173));
  console.log(`The app and its stand-in platform: http://localhost:${port}`);
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});

/*
 * Starts the sandbox server on the port from PORT, or on 4180, and prints its address.
 */
import { startSandbox } from './server';

async function main() {
  const { url } = await startSandbox({ port: Number(process.env.PORT ?? 4180) });
  console.log(`The stand-in platform answers at ${url}/platform/`);
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
});

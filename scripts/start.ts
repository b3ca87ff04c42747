/*
 * Runs the app for development: a front server takes the browser's requests, keeps those for the
 * platform and passes the rest to a bundler running as a child process. Pages come back through
 * sendPage, which puts the settings into them; other answers and upgraded sockets are piped
 * through. The front server must listen first, because its port is part of the platform address
 * that the bundler gets in its environment.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { createServer, request as httpRequest, type IncomingMessage } from 'node:http';
import { connect } from 'node:net';
import { networkInterfaces } from 'node:os';
import { createInterface } from 'node:readline';

import { listen } from '../sandbox/http/listen';
import { settingsForSandbox } from './buildSettings';
import { createFrontServer, type AppSource } from './frontServer';

const bundlerPort = Number(process.env.BUNDLER_PORT || 8081);

/** Hands everything that isn't the platform on to the bundler, which rebuilds as files change. */
const bundledApp: AppSource = {
  request(request, response, sendPage) {
    const wantsPage = request.method === 'GET' && (request.headers.accept ?? '').includes('text/html');
    const toBundler = httpRequest(
      { port: bundlerPort, method: request.method, path: request.url, headers: bundlerHeaders(request) },
      (answer) => {
        // Only a page is collected whole, since the settings go into its text. Scripts, images and
        // error answers of other types stream through with the bundler's own status and headers.
        if (!wantsPage || !answer.headers['content-type']?.includes('text/html')) {
          response.writeHead(answer.statusCode ?? 502, answer.headers);
          answer.pipe(response);
          return;
        }
        const chunks: Buffer[] = [];
        answer.on('data', (chunk: Buffer) => chunks.push(chunk));
        answer.on('end', () => sendPage(Buffer.concat(chunks).toString('utf8')));
      },
    );
    toBundler.on('error', () => {
      response.writeHead(502, { 'content-type': 'text/plain' });
      response.end('The bundler is not answering. Look at the terminal that runs `npm start`.');
    });
    request.pipe(toBundler);
  },
  upgrade(request, socket, head) {
    const bundler = connect(bundlerPort, 'localhost', () => {
      // Node has already parsed the upgrade request off the socket, so its request line and
      // headers are written out again for the bundler. Then comes head, the bytes that arrived
      // right behind them, and only then are the two sockets joined, which keeps the order.
      const headers = Object.entries(bundlerHeaders(request)).map(([name, value]) => `${name}: ${value}`);
      bundler.write(`GET ${request.url} HTTP/1.1\r\n${headers.join('\r\n')}\r\n\r\n`);
      bundler.write(head);
      socket.pipe(bundler).pipe(socket);
    });
    bundler.on('error', () => socket.destroy());
    socket.on('error', () => bundler.destroy());
  },
};

/** The bundler answers only pages that it takes for its own. */
function bundlerHeaders({ headers }: IncomingMessage) {
  // Host and origin name the bundler's own port, with an origin only where the browser sent one.
  // Asking for identity keeps answers uncompressed: sendPage needs a page as readable text.
  const own = `localhost:${bundlerPort}`;
  return {
    ...headers,
    host: own,
    ...(headers.origin && { origin: `http://${own}` }),
    'accept-encoding': 'identity',
  };
}

function addressOnTheNetwork(): string {
  const addresses = Object.values(networkInterfaces()).flatMap((list) => list ?? []);
  return addresses.find((address) => address.family === 'IPv4' && !address.internal)?.address ?? 'localhost';
}

async function bundlerAnswers(): Promise<void> {
  // Any HTTP answer ends the wait, even an error status, because fetch rejects only when no answer
  // comes. There is no limit on the tries; if the bundler quits meanwhile, the exit handler in
  // main ends this process.
  for (;;) {
    try {
      await fetch(`http://localhost:${bundlerPort}/status`);
      return;
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 250));
    }
  }
}

/** Its lines come to this terminal, less the one that names its own address: there the app has no platform. */
function startBundler(platformAddress: string): ChildProcess {
  const bundler = spawn(
    process.execPath,
    [require.resolve('expo/bin/cli'), 'start', '--port', String(bundlerPort)],
    {
      stdio: ['ignore', 'pipe', 'inherit'],
      env: {
        EXPO_OFFLINE: '1',
        FORCE_COLOR: process.stdout.isTTY ? '1' : '0',
        ...process.env,
        EXPO_PUBLIC_BUILD_SETTINGS: JSON.stringify(settingsForSandbox(platformAddress, process.env)),
      },
    },
  );
  // The output is piped instead of inherited so that single lines can be held back; errors still
  // go straight to the terminal.
  createInterface(bundler.stdout).on('line', (line) => {
    if (!line.includes(`localhost:${bundlerPort}`)) console.log(line);
  });
  return bundler;
}

/** The bundler itself would end without a word of what is wrong, and another program would answer in its place. */
async function ensureBundlerPortIsFree(): Promise<void> {
  const probe = createServer();
  await listen(probe, bundlerPort, 'BUNDLER_PORT');
  probe.close();
}

async function main() {
  await ensureBundlerPortIsFree();
  const port = await listen(createFrontServer(bundledApp, process.env), Number(process.env.PORT || 4173));
  // A phone can't reach this machine as "localhost".
  const bundler = startBundler(`http://${addressOnTheNetwork()}:${port}`);
  // The two processes end together: the bundler's exit code becomes this one's, or 0 when a signal
  // ended it and the code is null. Signals sent here are therefore only passed on, and the exit
  // follows from the bundler's.
  bundler.on('exit', (code) => process.exit(code ?? 0));
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const)
    process.on(signal, () => bundler.kill(signal));
  await bundlerAnswers();
  console.log(`\nOpen the app in a browser: http://localhost:${port}\n`);
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});

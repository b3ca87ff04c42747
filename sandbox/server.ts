/*
 * Answers the app's HTTP calls and live connections from a world kept in memory. `createSandbox`
 * builds that state and returns handlers that a server can mount, while `startSandbox` mounts them
 * on a server of its own. A request passes through `answer`: files first, then the route, the
 * token, the facility and at last the area's own function, whose result is sent as JSON. Whatever
 * is thrown on the way ends in `sendFailure`. The router is shared by all sandboxes of a process;
 * world, tokens, hubs and uploads belong to one.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';

import { availabilitiesArea } from './areas/availabilities';
import { biometricsArea } from './areas/biometrics';
import { calendarEventsArea } from './areas/calendarEvents';
import { classesArea } from './areas/classes';
import { contactDetailArea } from './areas/contactDetail';
import { contactsArea } from './areas/contacts';
import { memberProfilesArea } from './areas/memberProfiles';
import { messagingArea } from './areas/messaging';
import { serviceBookingArea } from './areas/serviceBooking';
import { servicesArea } from './areas/services';
import { openSessionArea, sessionArea } from './areas/session';
import { settingsArea } from './areas/settings';
import { staffArea } from './areas/staff';
import { tasksArea } from './areas/tasks';
import { exerciseLibraryArea } from './areas/training/library';
import { plansArea } from './areas/training/plans';
import { programmesArea } from './areas/training/programmes';
import { replacingArea } from './areas/training/replacing';
import { workoutsArea } from './areas/training/workouts';
import { Call, type Platform } from './http/Call';
import { addressOf, allowEveryOrigin, prefix, readBody, sendFailure, sendJson } from './http/exchange';
import { Fields } from './http/Fields';
import { answerFile } from './http/files';
import { listen } from './http/listen';
import { refuse } from './http/Refusal';
import { Router } from './http/Router';
import { Tokens } from './http/Tokens';
import { Uploads } from './http/Uploads';
import { ConnectedMachines } from './hubs/ConnectedMachines';
import { Hubs } from './hubs/Hubs';
import { MemberReplies, type ReplyPace } from './hubs/MemberReplies';
import { createWorld, type Clock } from './world/World';

/**
 * Routes of an area added with `isOpen` can be called without a token, as signing in must be. All
 * the other areas need one.
 */
const router = new Router()
  .add(openSessionArea, { isOpen: true })
  .add(sessionArea)
  .add(settingsArea)
  .add(contactsArea)
  .add(contactDetailArea)
  .add(memberProfilesArea)
  .add(staffArea)
  .add(tasksArea)
  .add(classesArea)
  .add(servicesArea)
  .add(serviceBookingArea)
  .add(calendarEventsArea)
  .add(availabilitiesArea)
  .add(messagingArea)
  .add(biometricsArea)
  .add(programmesArea)
  .add(workoutsArea)
  .add(exerciseLibraryArea)
  .add(replacingArea)
  .add(plansArea);

/**
 * The handlers are passed to a server as bare functions, so they must work without `this`.
 */
export interface Sandbox {
  handleRequest(request: IncomingMessage, response: ServerResponse): void;
  handleUpgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void;
  /** Connected machines report the next exercise at once. */
  trainOn(): void;
  close(): void;
}

/**
 * In milliseconds. These defaults replace an option that is left out; null is kept as it is and
 * passed on, which is how a test turns the replies or the training off.
 */
const usualPace: ReplyPace = { wait: 2500, typing: 3500 };
const usualTrainingPace = 30_000;

/** How the stand-in plays the world around the app. */
export interface Play {
  now?: Clock;
  /** How fast members answer messages; null when they don't. */
  replyPace?: ReplyPace | null;
  /** How many milliseconds members in the middle of a workout take for an exercise; null when they don't go on. */
  trainingPace?: number | null;
}

/**
 * A stand-in platform with a fresh state of its own. Any HTTP server can mount it: it answers what lies under
 * `/platform/`, live connections included.
 */
export function createSandbox({
  now = () => new Date(),
  replyPace = usualPace,
  trainingPace = usualTrainingPace,
}: Play = {}): Sandbox {
  // Built in the order of need: the hubs take the world and the tokens, and the replies and
  // machines take the hubs.
  const world = createWorld(now);
  // Tokens read the same clock as the world, so a test that moves its clock moves the age of
  // tokens too.
  const tokens = new Tokens(() => now().getTime());
  const hubs = new Hubs(world, tokens);
  const replies = new MemberReplies(world, hubs, replyPace);
  const machines = new ConnectedMachines(world, hubs, trainingPace);
  const platform: Platform = { world, tokens, hubs, replies, uploads: new Uploads() };
  return {
    handleRequest(request, response) {
      // Set before anything can fail, so that refusals carry these headers as well and a browser
      // lets the app read them.
      allowEveryOrigin(response);
      // A browser's preflight request carries no token, so it is answered before `answer` could
      // refuse it.
      if (request.method === 'OPTIONS') response.writeHead(204).end();
      else
        answer(platform, request, response).catch((error: unknown) => sendFailure(request, response, error));
    },
    handleUpgrade: (request, socket, head) => hubs.handleUpgrade(request, socket, head),
    trainOn: () => machines.report(),
    // What sends through the hubs is stopped before the hubs themselves.
    close() {
      replies.close();
      machines.close();
      hubs.close();
    },
  };
}

/**
 * Being async, it turns whatever is thrown inside, even before the first await, into a rejection
 * that `handleRequest` catches.
 */
async function answer(platform: Platform, request: IncomingMessage, response: ServerResponse): Promise<void> {
  const url = addressOf(request);
  // An address outside the prefix becomes an empty path instead of being matched by its full name.
  const path = url.pathname.startsWith(prefix) ? url.pathname.slice(prefix.length) : '';
  // Comes before the token check, so files are answered without a token.
  if (await answerFile(platform.uploads, path, request, response)) return;
  const route = router.find(request.method ?? 'GET', path);
  if (!route) throw refuse.unknownCall(`${request.method} ${url.pathname}`);

  const { tokens } = platform;
  // Without a header, or with one of another form, the pattern gives undefined, and `find` is
  // called with that.
  const token = tokens.find(/^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1]);
  if (!token && !route.isOpen) throw refuse.expiredSession();
  const query = Fields.fromQuery(url.searchParams);
  // The body is read after the token check, so a call refused there doesn't wait for it.
  const call = new Call(platform, { params: route.params, query, body: await readBody(request), token });
  // `fu` and `fid` are path parameters that name a facility; a route with either is checked before
  // its area runs.
  if (route.params.fu || route.params.fid) call.requireFacility();
  // The result isn't awaited, so areas have to answer synchronously. Null and undefined become
  // true, while false, 0 and an empty string are sent as they are.
  const data = route.answer(call) ?? true;
  // A token that the area has already set is kept; otherwise one that is due gets replaced.
  if (token && tokens.isDueForRenewal(token)) call.renewedToken ??= tokens.renew(token);
  // Headers have to be set before `sendJson` sends the reply.
  if (call.renewedToken) response.setHeader('authorization', `Bearer ${call.renewedToken.value}`);
  sendJson(request, response, 200, { data });
}

export interface RunningSandbox {
  /** The address to put before `/platform/…`, without a slash at its end. */
  url: string;
  trainOn: Sandbox['trainOn'];
  close(): Promise<void>;
}

export interface SandboxOptions extends Play {
  /** 0 takes any free one. */
  port: number;
}

/** Starts the stand-in platform alone. */
export async function startSandbox({ port, ...play }: SandboxOptions): Promise<RunningSandbox> {
  const sandbox = createSandbox(play);
  const server = createServer(sandbox.handleRequest);
  server.on('upgrade', sandbox.handleUpgrade);
  // The port comes from `listen`, not from the option, because 0 asks for a free one.
  const url = `http://localhost:${await listen(server, port)}`;
  return {
    url,
    trainOn: sandbox.trainOn,
    close: () =>
      new Promise((resolve) => {
        // The order matters: the sandbox ends its live connections, which `closeAllConnections`
        // doesn't reach once they are upgraded. Then the server takes no new ones, and the idle
        // ones that are left are cut, as the callback would wait for them.
        sandbox.close();
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}

import { knownRows } from '@/services/domain/testing/knownRows';

import type { Call, PathParams } from './Call';

/** The bare answer of a call. Nothing stands for "done". */
export type Answer = (call: Call) => unknown;

/** An area's calls, each by method, base and path: "POST general/{fu}/core/task/{taskId}/delete". */
export type Area = Record<string, Answer>;

interface Route {
  method: string;
  pattern: RegExp;
  answer: Answer;
  isOpen: boolean;
}

export interface FoundRoute {
  answer: Answer;
  isOpen: boolean;
  params: PathParams;
}

export class Router {
  private readonly routes: Route[] = [];

  /** Calls of an open area need no token. */
  add(area: Area, { isOpen = false } = {}): this {
    for (const [description, answer] of Object.entries(area)) {
      const [method, path] = knownRows(description.split(' '));
      const pattern = path.replace(/[.*+?^$()|[\]\\]/g, '\\$&').replace(/\{(\w+)\}/g, '(?<$1>[^/]+)');
      this.routes.push({ method, pattern: new RegExp(`^${pattern}$`), answer, isOpen });
    }
    return this;
  }

  /** Paths are compared as written, capitals included. */
  find(method: string, path: string): FoundRoute | undefined {
    for (const { pattern, answer, isOpen, ...route } of this.routes) {
      const match = route.method === method ? pattern.exec(path) : null;
      if (match) return { answer, isOpen, params: decodeAll(match.groups ?? {}) as PathParams };
    }
    return undefined;
  }
}

function decodeAll(groups: Record<string, string>): Record<string, string> {
  return Object.fromEntries(Object.entries(groups).map(([name, value]) => [name, decodeURIComponent(value)]));
}

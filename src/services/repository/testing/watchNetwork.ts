interface SentCall {
  address: string;
  body: any;
}

/** An answer that waits. */
class Hold {
  private isAsked = false;
  private release = () => {};
  private tell = () => {};
  private readonly released = new Promise<void>((resolve) => (this.release = resolve));
  private readonly answered = new Promise<void>((resolve) => (this.tell = resolve));

  /** Gives the answer once it may go, and has come in whole. */
  async keep(answering: Promise<Response>): Promise<Response> {
    this.isAsked = true;
    const answer = await answering;
    await answer.clone().arrayBuffer();
    await this.released;
    this.tell();
    return answer;
  }

  readonly end = async (): Promise<void> => {
    this.release();
    if (this.isAsked) await this.answered;
    await letRead();
  };
}

const nextTurn = globalThis.setImmediate;

/** So many turns of the event loop the app takes at most to read an answer, however slow the machine is. */
async function letRead(): Promise<void> {
  for (let turn = 0; turn < 50; turn++) await new Promise(nextTurn);
}

/**
 * For tests: everything still goes to the sandbox, but the test can read what was sent, refuse calls and hold answers
 * back. `jest.restoreAllMocks()` ends it.
 */
export function watchNetwork() {
  const send = globalThis.fetch;
  const calls: SentCall[] = [];
  const refused = new Set<string>();
  const lost = new Set<string>();
  const cut = new Set<string>();
  const held = new Map<string, Hold>();
  const bent = new Map<string, (answer: any) => unknown>();

  const underWay = new Set<Promise<Response>>();

  jest.spyOn(globalThis, 'fetch').mockImplementation((...request) => {
    const answering = answer(...request);
    underWay.add(answering);
    const forget = () => underWay.delete(answering);
    answering.then(forget, forget);
    return answering;
  });

  async function answer(...[input, init]: Parameters<typeof fetch>): Promise<Response> {
    const address = String(input);
    calls.push({ address, body: typeof init?.body === 'string' ? JSON.parse(init.body) : undefined });
    const partHeld = [...held.keys()].find((part) => address.includes(part)) ?? '';
    const hold = held.get(partHeld);
    held.delete(partHeld);

    if ([...cut].some((part) => address.includes(part))) throw new TypeError('No connection');
    const answering = answerTo(address, () => send(input, init));
    const found = await (hold ? hold.keep(answering) : answering);
    if ([...lost].some((part) => address.includes(part) && lost.delete(part)))
      throw new TypeError('No connection');
    return found;
  }

  async function answerTo(address: string, ask: () => Promise<Response>): Promise<Response> {
    const isRefused = [...refused].some((part) => address.includes(part));
    return isRefused
      ? new Response(JSON.stringify({ errorType: 'Error' }), { status: 500 })
      : bend(address, await ask());
  }

  async function bend(address: string, answer: Response): Promise<Response> {
    const change = [...bent].find(([part]) => address.includes(part))?.[1];
    if (!change) return answer;
    const { data = {}, ...rest } = await answer.json();
    return new Response(JSON.stringify({ ...rest, data: change(data) }), { headers: answer.headers });
  }

  return {
    /** Once all that was asked for has been answered and read, and whatever was asked for then. */
    async settle(): Promise<void> {
      do {
        await Promise.allSettled(underWay);
        await letRead();
      } while (underWay.size);
    },

    /** The bodies sent to addresses with that part, in their order. */
    sentTo: (part: string) => calls.filter(({ address }) => address.includes(part)).map(({ body }) => body),

    /** From now on such calls fail and never reach the platform; the function given ends that. */
    refuse(part: string): () => void {
      refused.add(part);
      return () => void refused.delete(part);
    },

    /** From now on such calls get lost on their way to the platform; the function given ends that. */
    cut(part: string): () => void {
      cut.add(part);
      return () => void cut.delete(part);
    },

    /** The next such call reaches the platform, but its answer gets lost. */
    lose: (part: string): void => void lost.add(part),

    /** From now on such calls are answered with other data than the platform's. */
    bend: (part: string, change: (data: any) => unknown): void => void bent.set(part, change),

    /** The answer of the next such call waits for the function given, which resolves when the app has read it. */
    hold(part: string): () => Promise<void> {
      const hold = new Hold();
      held.set(part, hold);
      return hold.end;
    },
  };
}

/*
 * Wraps Node's HTTP, sockets, timers, crypto and encodings into one object of plain functions. Two
 * things are shared inside it: a count of unanswered requests, which `request` keeps and
 * `isLoading` reads, and the set of opened sockets, which `closeSockets` ends. Results of network
 * calls come back through `tell`, failures included.
 */
import { randomFillSync, randomUUID } from 'node:crypto';
import { request as openRequest } from 'node:http';
import { WebSocket } from 'ws';

type Request = { method: string; address: string; headers: [string, string][]; body?: string | Buffer };
type Answer = { error: string } | { status?: number; headers: string; body: Buffer };

const isHere = (address: string) => new URL(address).hostname === '127.0.0.1';

/** What the phone's native side in `system/` needs from Node: timers, the network, random numbers */
export function createHost(note: (text: string) => void) {
  const sockets = new Set<WebSocket>();
  let open = 0;

  /** Only our own backend answers. */
  function request({ method, address, headers, body }: Request, tell: (answer: Answer) => void) {
    // Counted before the paths part. Any new way out has to end in `answer`, or `isLoading` stays
    // true for good.
    open++;
    const answer = (got: Answer) => {
      open--;
      tell(got);
    };
    if (!isHere(address)) {
      note(`asks ${new URL(address).host}, which isn't reached from here`);
      // Answers later, as a real failure would, so `tell` never runs inside the call to `request`.
      setTimeout(answer, 5, { error: 'No network' });
      return;
    }
    // A header name that is given twice keeps only its last value. The answer waits until the
    // whole body has arrived.
    const sent = openRequest(address, { method, headers: Object.fromEntries(headers) }, async (response) => {
      const body = Buffer.concat(await response.toArray());
      answer({ status: response.statusCode, headers: JSON.stringify(response.headers), body });
    });
    sent.on('error', (error) => answer({ error: error.message })).end(body);
  }

  function openSocket(address: string, tell: (event: string, text?: string) => void) {
    const socket = new WebSocket(address);
    sockets.add(socket);
    socket.on('open', () => tell('open')).on('message', (data) => tell('message', `${data}`));
    // A connection that fails tells both, first `error` and then `close`. Without a listener for
    // `error`, Node would throw it.
    socket.on('close', () => tell('close')).on('error', (error) => tell('error', error.message));
    return socket;
  }

  return {
    note,
    request,
    openSocket,
    isLoading: () => open > 0,
    closeSockets() {
      for (const socket of sockets) socket.terminate();
    },
    // Numbers, as on phones. They don't keep us running.
    startTimer: (task: () => void, time: number) => Number(setTimeout(task, time).unref()),
    startInterval: (task: () => void, time: number) => Number(setInterval(task, time).unref()),
    // Ends intervals too: Node lets `clearTimeout` take the number of either kind.
    stopTimer: (id: number) => clearTimeout(id),
    queueMicrotask: (task: () => void) => queueMicrotask(task),
    now: () => performance.now(),
    btoa: (text: string) => btoa(text),
    atob: (text: string) => atob(text),
    bytesOf: (text: string) => Buffer.from(text),
    textOf: (bytes: Uint8Array) => Buffer.from(bytes).toString(),
    fromBase64: (text: string) => Buffer.from(text, 'base64'),
    join: (parts: Uint8Array[]) => Buffer.concat(parts.map((part) => Buffer.from(part))),
    makeUuid: () => randomUUID(),
    // The new array lies over the same memory, so the caller's own array is filled, and nothing
    // outside its part of the buffer.
    fillWithRandom: ({ buffer, byteOffset, byteLength }: Uint8Array) =>
      void randomFillSync(new Uint8Array(buffer, byteOffset, byteLength)),
  };
}

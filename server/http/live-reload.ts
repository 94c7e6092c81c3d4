import { watch } from 'node:fs';
import type { ServerResponse } from 'node:http';

/** The page of a development build asks to be told of each new build, and reloads itself. */
export const reloadScript = `new EventSource('rebuilt').onmessage = () => location.reload();`;

/** Milliseconds without a change. A build writes many files, and the page hears of the build after the last one. */
const SETTLED = 300;

export function tellWhenRebuilt(folder: string, response: ServerResponse): void {
  response.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' }).flushHeaders();
  let timer: NodeJS.Timeout;
  const watcher = watch(folder, () => {
    clearTimeout(timer);
    timer = setTimeout(() => response.write('data: rebuilt\n\n'), SETTLED);
  });
  response.on('close', () => watcher.close());
}

const waiting: (() => void)[] = [];
let port: MessagePort | undefined;

/** Lets the browser draw and answer the user first. Comes sooner than any timer, and also in a hidden page. */
export function nextTask(): Promise<void> {
  const open = (port ??= openPort());
  return new Promise((resolve) => {
    waiting.push(resolve);
    open.postMessage(null);
  });
}

/** One for the life of the page: opening it takes a slow phone ten times as long as a message. */
function openPort(): MessagePort {
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => waiting.shift()?.();
  return port2;
}

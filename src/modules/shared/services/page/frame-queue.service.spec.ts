import { FrameQueue } from './frame-queue.service';

describe('What arrives between two frames', () => {
  let queue: FrameQueue;
  let done: string[];
  const add = (name: string) => queue.add(() => done.push(name));

  beforeEach(() => {
    vi.useFakeTimers();
    queue = new FrameQueue();
    done = [];
  });
  afterEach(() => vi.useRealTimers());

  it('waits for the next one', () => {
    queue.beginFrame();
    add('odds');
    add('score');
    expect(done).toEqual([]);
    queue.beginFrame();
    expect(done).toEqual(['odds', 'score']);
    queue.beginFrame();
    expect(done).toHaveLength(2);
  });

  it('leaves every second frame out while there is much of it', () => {
    const askForNext = vi.fn();
    queue.beginFrame();
    queue.untilNextFrame().subscribe(askForNext);
    expect(askForNext).toHaveBeenCalledTimes(1);
    add('odds');
    queue.beginFrame();
    queue.untilNextFrame().subscribe(askForNext);
    vi.advanceTimersByTime(17);
    expect(askForNext).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(15);
    expect(askForNext).toHaveBeenCalledTimes(2);
  });

  it('is done without one, in its order, while the page is not drawn', () => {
    add('before the first frame');
    expect(done).toEqual(['before the first frame']);
    queue.beginFrame();
    add('last frame');
    vi.advanceTimersByTime(100);
    expect(done.at(-1)).toBe('last frame');
    vi.advanceTimersByTime(1);
    add('background');
    expect(done.at(-1)).toBe('background');
  });
});

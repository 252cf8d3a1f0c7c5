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

  it('is done in every second frame while much arrives', () => {
    const counts: number[] = [];
    for (let frame = 0; frame < 9; frame++) {
      queue.beginFrame();
      counts.push(done.length);
      add('odds');
      vi.advanceTimersByTime(17);
    }
    expect(counts).toEqual([0, 1, 1, 3, 3, 5, 5, 7, 7]);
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

import { loadStartUpStyles } from './start-up-styles';

describe('loadStartUpStyles', () => {
  const links = () => Array.from(document.head.querySelectorAll<HTMLLinkElement>('link[rel=stylesheet]'));
  const names = () => links().map((link) => new URL(link.href).pathname);
  const settle = (event: 'load' | 'error') => {
    links().at(-1)?.dispatchEvent(new Event(event));
    return vi.advanceTimersByTimeAsync(0);
  };

  beforeEach(() => {
    localStorage.clear();
    document.head.innerHTML = '<style></style>';
    vi.useFakeTimers();
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('asks for a sheet that failed every second, and for the next one only when it has come', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const log = vi.spyOn(console, 'log').mockImplementation(() => undefined);
    const done = vi.fn();
    void loadStartUpStyles().then(done);

    await settle('error');
    await vi.advanceTimersByTimeAsync(999);
    expect(names()).toEqual(['/base.css']);
    expect(log).toHaveBeenCalledWith('Retry load http://localhost/base.css?css_version=1');

    await vi.advanceTimersByTimeAsync(1);
    expect(names()).toEqual(['/base.css', '/base.css']);
    await settle('load');
    expect(names()).toEqual(['/base.css', '/base.css', '/theme-korvanocom.css']);
    expect(done).not.toHaveBeenCalled();

    await settle('load');
    expect(done).toHaveBeenCalled();
    expect(document.head.lastElementChild?.tagName).toBe('STYLE');
  });

  it('takes the version that is on its way already', () => {
    document.head.innerHTML =
      '<link rel="preload" as="style" href="http://localhost/base.css?css_version=7"><style></style>';
    void loadStartUpStyles();
    expect(links().map(({ href }) => href)).toEqual(['http://localhost/base.css?css_version=7']);
    expect(localStorage).toHaveLength(0);
  });
});

import { TestBed } from '@angular/core/testing';
import { provideEdition } from '@testing/provide-edition';
import { TopDisplayAction } from './top-display-action';
import { TopDisplayService } from './top-display.service';

const UUID = '0b1c2d3e-4f50-4617-8293-a4b5c6d7e8f9';

describe('TopDisplayService', () => {
  const sent: string[] = [];
  const opened = vi.fn();
  const start = (locale = 'br', topDisplayUrl = 'https://display.example') => {
    TestBed.configureTestingModule({
      providers: [provideEdition({ config: { locale }, environment: { terminal: { topDisplayUrl } } })],
    });
    return TestBed.inject(TopDisplayService);
  };
  const receive = (data: object) =>
    window.onTerminalMessage?.(1, escape(JSON.stringify(JSON.stringify({ uuid: UUID, data: JSON.stringify(data) }))));
  const read = (text = sent.at(-1)!) => {
    const { uuid, data } = JSON.parse(JSON.parse(unescape(text)));
    return { uuid, data: JSON.parse(data) };
  };

  beforeEach(() => {
    sent.length = 0;
    opened.mockReset();
    window.TerminalSendMessage = (_source, text) => sent.push(text);
    window.TerminalAuxScreenUrl = opened;
  });
  afterEach(() => {
    delete window.TerminalSendMessage;
    delete window.TerminalAuxScreenUrl;
  });

  it('sends actions as texts in texts, in plain ASCII', () => {
    const display = start();
    display.closeVisualizationOnTopDisplay();
    expect(read().data).toEqual({ message: '{"action":"default"}' });
    display.sendAction(TopDisplayAction.LOTTERY, 'ä € /x');
    expect(sent.at(-1)).toMatch(/%E4%20%u20AC%20\/x/);
    expect(sent.at(-1)).toMatch(/^[\w@*+\-./%]+$/);
  });

  it('hands actions on and answers them under their id; what it can’t read stops nothing', () => {
    const display = start();
    const actions: string[] = [];
    display.message.subscribe(({ data, response }) => {
      actions.push(data);
      response('{"status":"ok"}');
    });
    ['', '%22', '%22nothing%22', '%u00'].forEach((text) => window.onTerminalMessage?.(0, text));
    receive({ status: 'ready' });
    receive({ message: '{"action":"video"}' });
    expect(actions).toEqual(['{"action":"video"}']);
    expect(read()).toEqual({ uuid: UUID, data: { message: '{"status":"ok"}' } });
  });

  it('opens the second screen, and greets it once', () => {
    const display = start('sr');
    display.initMainDisplay();
    expect(opened).toHaveBeenCalledWith('https://display.example/me');
    receive({ status: 'ready' });
    receive({ status: 'ready' });
    expect(sent.map((text) => read(text).data)).toEqual([{ status: 'ready' }]);
  });
});

import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser } from '@testing/test-user';
import { KeyboardTarget } from './keyboard-target';
import { VirtualKeyboardIframeProxy } from './texts/virtual-keyboard-iframe-proxy';
import { VirtualKeyboardService } from './virtual-keyboard.service';

describe('VirtualKeyboardService', () => {
  let keyboard: VirtualKeyboardService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideEdition(),
        provideUser(),
        provideSettings({}),
        provideHttpClient(),
        provideHttpClientTesting(),
      ],
    });
    keyboard = TestBed.inject(VirtualKeyboardService);
  });

  function focusField(value = '', stake: Partial<KeyboardTarget> = {}): HTMLInputElement {
    const field = Object.assign(document.createElement('input'), { value }, stake);
    keyboard.onFocus(field);
    return field;
  }

  it('types letters at the caret, in upper case with shift, and into an amount none after two decimals', () => {
    const field = focusField('ac');
    field.setSelectionRange(1, 1);
    keyboard.activeShift = true;
    keyboard.charClicked('b');
    expect([field.value, field.selectionStart]).toEqual(['aBc', 2]);
    keyboard.leftClicked();
    keyboard.removeChar();
    expect([field.value, field.selectionStart]).toEqual(['Bc', 0]);
    keyboard.leftClicked();
    keyboard.removeChar();
    expect([field.value, field.selectionStart]).toEqual(['Bc', 0]);
    field.select();
    keyboard.charClicked('d');
    expect(field.value).toBe('D');
    field.select();
    keyboard.removeChar();
    expect(field.value).toBe('');
    const texts = [{}, { kind: () => 'pick' as const }].map((stake) => {
      const other = focusField('ab.cd', stake);
      keyboard.charClicked('e');
      return other.value;
    });
    expect(texts).toEqual(['ab.cdE', 'ab.cd']);
  });

  it('leaves a number field with its amount, or with none', () => {
    const left = ['', '0', 'x', '12.345'].map((value) => {
      const field = focusField(value);
      field.type = 'tel';
      keyboard.onBlur(field);
      return field.value;
    });
    expect([left, keyboard.focused]).toEqual([['0.00', '0.00', '0.00', '12.35'], false]);
  });

  it('reaches an input in a frame by messages to the page that has asked', () => {
    const source = { postMessage: vi.fn() };
    const frame = new VirtualKeyboardIframeProxy({ source, origin: 'https://a.test' } as unknown as MessageEvent);
    keyboard.onFocus(frame);
    keyboard.charClicked('a');
    keyboard.removeChar();
    keyboard.leftClicked();
    keyboard.setProposedValue('20');
    const targetOrigin = 'https://a.test';
    expect(source.postMessage.mock.calls).toEqual([
      [{ action: 'characterPressed', data: { character: 'a' } }, { targetOrigin }],
      [{ action: 'backspace' }, { targetOrigin }],
      [{ action: 'left' }, { targetOrigin }],
      [{ action: 'value', data: { value: '20' } }, { targetOrigin }],
    ]);
  });
});

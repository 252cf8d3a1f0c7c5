/*
 * Drives the rendered contact form as a user would, by typing, pressing buttons and reading the
 * texts, with the repository replaced by a mock. The helpers depend on the order of a real visit:
 * typed values reach the form's checks only when the send button is pressed, and press waits for
 * the answer before it renders again.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { CmsHeadlessStaticsRepository } from '@modules/shared/services/cms/statics/cms-headless-statics-repository.service';
import { CmsSupportContactFormComponent } from './cms-support-contact-form.component';

describe('the form for a message to the support', () => {
  const sendContactFormData = vi.fn<CmsHeadlessStaticsRepository['sendContactFormData']>();
  let fixture: ComponentFixture<CmsSupportContactFormComponent>;
  let screen: HTMLElement;

  beforeEach(() => {
    // The mock is shared by the cases, so calls and answers are wiped each time; sending succeeds
    // unless a case says otherwise.
    sendContactFormData.mockReset().mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [{ provide: CmsHeadlessStaticsRepository, useValue: { sendContactFormData } }],
    });
    fixture = TestBed.createComponent(CmsSupportContactFormComponent);
    screen = fixture.nativeElement;
    fixture.detectChanges();
  });

  const field = (name: string) => screen.querySelector<HTMLInputElement>(`#support-${name}`)!;
  const errors = () => Array.from(screen.querySelectorAll('.kr-form-error'), (error) => error.textContent);
  // Setting the value alone goes unnoticed by Angular; the input event is what tells the form.
  const type = (texts: Record<string, string>) => {
    for (const [name, text] of Object.entries(texts)) {
      field(name).value = text;
      field(name).dispatchEvent(new Event('input'));
    }
  };
  // Takes the first button that contains the text, and fails at once when there is none.
  const press = async (text: string) => {
    [...screen.querySelectorAll('button')].find((button) => button.textContent.includes(text))!.click();
    await fixture.whenStable();
    fixture.detectChanges();
  };
  // The numbers are drawn at random, so the sum is read from the page. The values are the barest
  // that pass: a blank name, an address that ends at its at sign, and a sum with a leading zero,
  // such as 016 for 7 + 9.
  const fill = async () => {
    const sum = screen.textContent
      .match(/(\d+) \+ (\d+)/)!
      .slice(1)
      .map(Number);
    type({ name: ' ', email: 'marina@', message: 'Oi', score: `0${sum[0]! + sum[1]!}` });
    await press('Choose topic');
    await press('Cash-out');
  };

  it('names what is wrong at each field, until the next press', async () => {
    await press('Send message');
    const all = [
      'email subject field is required',
      'name field is required',
      'email field is required',
      'message field is required',
      'the value is not valid',
    ];
    expect(errors()).toEqual(all);

    // Typing changes no message yet. The next press clears the name's error and turns the email's
    // from required to invalid, as there is no at sign.
    type({ name: 'Marina', email: 'marina' });
    fixture.detectChanges();
    expect(errors()).toEqual(all);
    await press('Send message');
    expect(errors()).toEqual([all[0], 'the email field is invalid', all[3], all[4]]);
    expect(sendContactFormData).not.toHaveBeenCalled();
  });

  it('sends the message and begins anew, or says that it failed and keeps it', async () => {
    // Holds for one call only, so the second press with the same content succeeds.
    sendContactFormData.mockResolvedValueOnce(false);
    await fill();
    await press('Send message');
    expect(errors()).toEqual(['Não foi possível enviar a mensagem. Tente novamente.']);
    expect(field('message').value).toBe('Oi');

    await press('Send message');
    expect(sendContactFormData.mock.lastCall?.[0].toPayload()).toEqual({
      title: 'Cash-out',
      name: ' ',
      email: 'marina@',
      message: 'Oi',
    });
    expect(screen.textContent).toContain('Thank you for your message.');
    expect(screen.textContent).toContain('Choose topic');
    // The score goes back to 0, its initial value, and not to an empty text.
    expect([field('name').value, field('score').value, errors()]).toEqual(['', '0', []]);

    // The old thanks must vanish even though the now empty form isn't sent.
    await press('Send message');
    expect(screen.textContent).not.toContain('Thank you');
    expect(errors()).toHaveLength(5);
  });
});

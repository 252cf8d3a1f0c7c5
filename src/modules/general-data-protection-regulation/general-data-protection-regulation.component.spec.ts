/*
 * Plays a player who agrees, is told by the operator that the consent isn't given, and then goes
 * back to refuse. A hand-driven `Subject` stands for the operator, so the test decides when the
 * answer comes.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideUser, TestUser } from '@testing/test-user';
import { Subject } from 'rxjs';
import { GeneralDataProtectionRegulationComponent } from './general-data-protection-regulation.component';

it('sends one answer to the question, and takes no other one until the operator has it', () => {
  const answer$ = new Subject<{ gdpr_personal_data_processing: boolean }>();
  const setGeneralDataProtectionRegulation = vi.fn(() => answer$);
  const user = Object.assign(new TestUser(), { setGeneralDataProtectionRegulation });
  TestBed.configureTestingModule({ providers: [provideRouter([]), provideUser(user)] });
  const fixture = TestBed.createComponent(GeneralDataProtectionRegulationComponent);
  const element: HTMLElement = fixture.nativeElement;
  // Renders first, so that the buttons of the present state are there to be found by their text.
  const press = (text: string) => {
    fixture.detectChanges();
    const buttons = Array.from(element.querySelectorAll('button'));
    buttons.find(({ textContent }) => textContent.trim() === text)!.click();
  };
  press('Sim, eu concordo');
  // The first answer is still awaited, so this press must not reach the service.
  press('Eu discordo, não, obrigado');
  expect(setGeneralDataProtectionRegulation.mock.calls).toEqual([[true]]);
  // The component goes by what the operator says and not by the button: yes was pressed, yet the
  // confirmation follows.
  answer$.next({ gdpr_personal_data_processing: false });
  answer$.complete();
  press('Voltar e rever minha escolha');
  press('Eu discordo, não, obrigado');
  expect(setGeneralDataProtectionRegulation.mock.calls).toEqual([[true], [false]]);
});

/*
 * Checks which of two warnings the component shows as the user's temporary limits arrive, and that
 * signing out removes them. The component is created before the limits exist, so it has to react
 * to later changes of the user.
 */
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideSettings } from '@testing/betslip';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { AccountTemporaryLimitsComponent } from './account-temporary-limits.component';

const WARNING = 'Você está próximo do limite';
const REACHED = 'As contas temporárias têm limites de aposta de 1000 BRL. Para efetuar esta aposta';

it.each([
  ['below the warning', 799, []],
  ['near the limit', 800, [WARNING]],
  ['at the limit', 1000, [REACHED]],
])('warns the user of a temporary account %s, until they sign out', (_name, currentLimit, expected) => {
  const user = new TestUser().become();
  TestBed.configureTestingModule({
    providers: [
      provideEdition(),
      provideUser(user),
      provideSettings({}),
      provideHttpClient(),
      provideHttpClientTesting(),
    ],
  });
  const fixture = TestBed.createComponent(AccountTemporaryLimitsComponent);
  // Renders first, then collapses whitespace, because line breaks in the template would otherwise
  // split the sentences. Returns those of the two texts that are present.
  const lines = () => {
    fixture.changeDetectorRef.detectChanges();
    const text = (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ');
    return [WARNING, REACHED].filter((line) => text.includes(line));
  };
  expect(lines()).toEqual([]);
  // The threshold itself already warns: 799 shows nothing and 800 the warning. At 1000 the second
  // text replaces the first instead of joining it.
  const limits = { limit: 1000, current_limit: currentLimit, limit_warning_threshold: 800 };
  user.become({}, { balance: 100, currency: 'BRL', temporary_limits: limits });
  expect(lines()).toEqual(expected);
  user.leave();
  expect(lines()).toEqual([]);
});

/*
 * Renders the tabs inside a small host that owns the list and the choice, as a real list would.
 * The test goes from no disciplines to two, then clicks one and checks that the choice travels to
 * the host and back into the pressed state.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { DisciplinesTabsComponent } from './disciplines-tabs.component';

@Component({
  imports: [DisciplinesTabsComponent],
  template: `
    <disciplines-tabs [disciplines]="disciplines()" [(activeDiscipline)]="active"
      ><button>A-Z</button></disciplines-tabs
    >
  `,
})
class ListComponent {
  readonly disciplines = signal<readonly SportsGroupApi2[] | null>(null);
  readonly active = signal<SportsGroupApi2 | null | undefined>(null);
}

describe('DisciplinesTabsComponent', () => {
  it('shows a tab for each discipline and lets the list keep the choice', async () => {
    // jsdom does not scroll.
    const scrolled = vi.fn();
    Object.assign(Element.prototype, { scrollTo: scrolled });
    const fixture = TestBed.createComponent(ListComponent);
    const tabs = () => {
      fixture.detectChanges();
      TestBed.tick();
      // The projected A-Z button is found too and stands first, so index 2 is the second
      // discipline.
      return [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
    };
    const read = () => tabs().map(({ textContent, ariaPressed }) => `${textContent} ${ariaPressed}`);
    // Without disciplines even the projected button is absent.
    expect(tabs()).toEqual([]);

    const { disciplines, active } = fixture.componentInstance;
    disciplines.set(['Futebol', 'Tênis'].map((name, id) => new SportsGroupApi2(id + 1, name, null, id, name)));
    expect(read()).toEqual(['A-Z null', 'Futebol false', 'Tênis false']);
    tabs()[2]?.click();
    expect(active()).toBe(disciplines()?.[1]);
    expect(read()).toEqual(['A-Z null', 'Futebol false', 'Tênis true']);
    // Two tabs but one scroll: the inactive one must not ask for it.
    await vi.waitFor(() => expect(scrolled).toHaveBeenCalledOnce());
  });
});

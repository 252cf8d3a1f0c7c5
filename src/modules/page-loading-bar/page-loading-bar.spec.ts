/*
 * Follows the bar through a refused navigation and then through a request of the service, checking
 * that the later signal wins.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { PageLoadingBarService } from '@modules/core/page-loading-bar.service';
import { Subject } from 'rxjs';
import { PageLoadingBarComponent } from './page-loading-bar.component';

it('runs while a page opens or a request asks for it, as the latest signal says', async () => {
  // The guard waits for this Subject, which keeps the navigation open until the test answers.
  const permission = new Subject<boolean>();
  TestBed.configureTestingModule({
    providers: [provideRouter([{ path: 'guarded', canActivate: [() => permission], children: [] }])],
  });
  const bar = TestBed.createComponent(PageLoadingBarComponent);
  const service = TestBed.inject(PageLoadingBarService);
  const becomes = (state: 'active' | 'idle') =>
    vi.waitFor(() => {
      bar.detectChanges();
      const { classList } = bar.nativeElement.querySelector('.sb-progress-bar-top');
      expect(classList.contains('is-active')).toBe(state === 'active');
    });
  await becomes('idle');

  const navigation = TestBed.inject(Router).navigateByUrl('/guarded');
  await becomes('active');
  service.showLoadingBar();
  // Refusing ends the navigation after the service's signal, so the bar stops although nobody has
  // hidden it.
  permission.next(false);
  await navigation;
  await becomes('idle');

  service.showLoadingBar();
  await becomes('active');
  service.hideLoadingBar();
  await becomes('idle');
});

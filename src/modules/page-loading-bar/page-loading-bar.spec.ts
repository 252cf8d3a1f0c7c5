import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Subject } from 'rxjs';
import { PageLoadingBarComponent } from './page-loading-bar.component';
import { PageLoadingBarService } from './page-loading-bar.service';

it('runs while a page opens or a request asks for it, as the latest signal says', async () => {
  const permission = new Subject<boolean>();
  TestBed.configureTestingModule({
    providers: [provideRouter([{ path: 'guarded', canActivate: [() => permission], children: [] }])],
  });
  const bar = TestBed.createComponent(PageLoadingBarComponent);
  const service = TestBed.inject(PageLoadingBarService);
  const isActive = async (): Promise<boolean> => {
    await new Promise((resolve) => setTimeout(resolve, 5));
    bar.detectChanges();
    return bar.nativeElement.querySelector('.sb-progress-bar-top').classList.contains('is-active');
  };
  expect(await isActive()).toBe(false);

  const navigation = TestBed.inject(Router).navigateByUrl('/guarded');
  expect(await isActive()).toBe(true);
  service.showLoadingBar();
  permission.next(false);
  await navigation;
  expect(await isActive()).toBe(false);

  service.showLoadingBar();
  expect(await isActive()).toBe(true);
  service.hideLoadingBar();
  expect(await isActive()).toBe(false);
});

import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { EmptyComponent } from '@testing/frame.component';
import { displayParts } from './display-parts';

it('opens no dialog on a screen that nobody can touch', async () => {
  const routes = [
    { path: 'login', outlet: 'modal', component: EmptyComponent },
    { path: 'br', component: EmptyComponent },
  ];
  TestBed.configureTestingModule({ providers: [provideRouter(routes), ...displayParts.providers] });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/br');
  expect(await TestBed.inject(ModalOutletService).replace('login')).toBe(false);
  expect(router.url).toBe('/br');
});

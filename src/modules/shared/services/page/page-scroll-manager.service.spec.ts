import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { EmptyComponent, FrameComponent } from '@testing/frame.component';
import { PageScrollManagerService } from './page-scroll-manager.service';
import { SingleViewTypeService } from './single-view-type.service';

it('starts every page at its top, but not when a dialog comes or goes or the screen forbids it', async () => {
  const scrollTo = vi.fn();
  vi.stubGlobal('scrollTo', scrollTo);
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'br/:page', component: EmptyComponent },
        { path: 'error', outlet: 'modal', component: EmptyComponent },
      ]),
    ],
  });
  const router = TestBed.inject(Router);
  const pageScroll = TestBed.inject(PageScrollManagerService);
  TestBed.createComponent(FrameComponent);

  const scrolls = async (address: string) => {
    scrollTo.mockClear();
    await router.navigateByUrl(address);
    return scrollTo.mock.calls.length === 1;
  };
  expect(await scrolls('/br/ajuda')).toBe(true);
  expect(await scrolls('/br/ajuda(modal:error)?redirect=x')).toBe(false);
  expect(await scrolls('/br/ajuda')).toBe(false);
  expect(await scrolls('/br/ajuda#modal-register')).toBe(false);
  expect(await scrolls('/br/ajuda')).toBe(false);
  expect(await scrolls('/br/ajuda?searchMatchesModal=true')).toBe(false);
  expect(await scrolls('/br/ajuda')).toBe(false);
  expect(await scrolls('/br/contato')).toBe(true);
  expect(await scrolls('/br/contato?page=2')).toBe(true);
  pageScroll.preventScroll();
  expect(await scrolls('/br/contato?page=3')).toBe(false);
  expect(await scrolls('/br/contato?page=4')).toBe(true);
  TestBed.inject(SingleViewTypeService).singleViewType = SingleViewType.multi;
  expect(await scrolls('/br/contato?page=5')).toBe(false);
  vi.unstubAllGlobals();
});

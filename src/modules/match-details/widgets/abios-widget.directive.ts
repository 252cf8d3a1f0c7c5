import { DestroyRef, Directive, ElementRef, inject, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { filter, fromEvent, map, takeUntil, timer } from 'rxjs';

/** On the window: a widget of the e-sports data provider has told its size. */
export const ABIOS_LOADED_EVENT = 'widgetAbiosgaming.loaded';
/** On the window: the e-sports data provider is silent. */
export const ABIOS_ERROR_EVENT = 'widgetAbiosgaming.error';

/** In milliseconds. */
const IFRAME_READY_EVENT_TIMEOUT = 5000;

interface SizeReport {
  /** Of the frame. */
  readonly name: string;
  readonly height: number;
}

/** Gives a frame of the e-sports data provider the height that it asks for, and tells whether the provider answers. */
@Directive({ selector: 'iframe[abiosWidget]' })
export class AbiosWidgetDirective implements OnInit {
  private readonly frame = inject<ElementRef<HTMLIFrameElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly origin = new URL(inject(EnvironmentHelper).environment.providerFrames.esports, location.href).origin;

  ngOnInit(): void {
    const report$ = fromEvent<MessageEvent<unknown>>(window, 'message').pipe(
      filter(({ origin }) => origin === this.origin),
      map(({ data }) => data),
      filter(isSizeReport),
    );
    const silence$ = timer(IFRAME_READY_EVENT_TIMEOUT).pipe(takeUntil(report$));

    report$.pipe(takeUntil(silence$), takeUntilDestroyed(this.destroyRef)).subscribe(({ name, height }) => {
      if (name === this.frame.name) {
        this.frame.style.height = `${height}px`;
      }
      window.dispatchEvent(new Event(ABIOS_LOADED_EVENT));
    });
    silence$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => window.dispatchEvent(new Event(ABIOS_ERROR_EVENT)));
  }
}

function isSizeReport(data: unknown): data is SizeReport {
  const { name, height } = (data ?? {}) as Partial<SizeReport>;
  return typeof name === 'string' && typeof height === 'number' && height >= 0;
}

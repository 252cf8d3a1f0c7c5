import {
  AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  EventEmitter,
  Input,
  OnChanges,
  OnDestroy,
  OnInit,
  Output,
  Type,
  ViewChild,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { NavigationService } from '../services/navigation/navigation.service';
import { PageScrollManagerService } from '../services/page/page-scroll-manager.service';
import { ZvkIconComponent } from '../zvk-icon/zvk-icon.component';
import { DialogFocus } from './dialog-focus';
import { ModalService } from './modal.service';
import { PressShield } from './press-shield';

const AUTO_OPEN_DELAY = 300;
const BODY_CLASS_DELAY = 50;

let frames = 0;

/** The frame that every dialog is drawn in. Screens set its messages and `isClosable` from outside, too. */
@Component({
  selector: 'app-modal',
  imports: [ZvkIconComponent],
  templateUrl: './modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(keydown.escape)': 'onEscape($event)', '(focusout)': 'focus.keep($event)' },
})
export class ModalComponent implements OnInit, OnChanges, AfterViewInit, OnDestroy {
  @Input() cssClasses = '';
  @Input() autoOpen = true;
  /** A successful `close` ends by clearing the "modal" outlet. */
  @Input() navigateAfterClose = true;
  @Input() closeButtonSuccess = false;
  @Input() closeButtonFail = false;
  @Input() disableCloseOnOverlay = false;
  @Input() isErrorMessage = false;
  @Input() isMoved = false;
  @Input() closeWithoutRemovingModalClasses = false;
  /** Something within the dialog is open, to which every way out belongs: `preCloseEvent` closes that instead. */
  @Input() isStepOpen = false;
  /** The dialog leaves its screen for the modal container, so that it may open above another dialog. */
  @Input() moveToModalContainer = false;

  /** At the start of every `close`, also of one that is refused. */
  @Output() readonly preCloseEvent = new EventEmitter<void>();
  @Output() readonly closeEvent = new EventEmitter<void>();

  @ViewChild('core') private core?: ElementRef<HTMLElement>;
  @ViewChild('box') private box?: ElementRef<HTMLElement>;

  readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly titleId = `modal-title-${++frames}`;
  protected readonly navigation = inject(NavigationService);
  protected readonly focus = new DialogFocus();
  private readonly modals = inject(ModalService);
  private readonly shield = inject(PressShield);
  private readonly pageScroll = inject(PageScrollManagerService);
  private readonly document = inject(DOCUMENT);
  private readonly destroyRef = inject(DestroyRef);

  /** Signals, since they change while the screen around the frame does not. */
  private readonly state = {
    visible: signal(false),
    isClosable: signal(true),
    errorMessage: signal(''),
    successMessage: signal(''),
    isModalContentEmpty: signal(true),
  };
  /** This dialog has opened above another one, and dims it. A page below a dialog is dimmed by itself. */
  protected readonly hasDialogBelow = signal(false);
  private autoOpenTimer?: ReturnType<typeof setTimeout>;
  private contentObserver?: MutationObserver;

  @Input()
  get visible(): boolean {
    return this.state.visible();
  }
  set visible(visible: boolean) {
    this.state.visible.set(visible);
  }

  @Input()
  get isClosable(): boolean {
    return this.state.isClosable();
  }
  set isClosable(isClosable: boolean) {
    this.state.isClosable.set(isClosable);
  }

  get errorMessage(): string {
    return this.state.errorMessage();
  }
  set errorMessage(text: string) {
    this.state.errorMessage.set(text);
  }

  get successMessage(): string {
    return this.state.successMessage();
  }
  set successMessage(text: string) {
    this.state.successMessage.set(text);
  }

  get isModalContentEmpty(): boolean {
    return this.state.isModalContentEmpty();
  }
  set isModalContentEmpty(isEmpty: boolean) {
    this.state.isModalContentEmpty.set(isEmpty);
  }

  ngOnInit(): void {
    this.modals.add({ component: this.constructor as Type<ModalComponent>, data: this });
  }

  ngOnChanges(): void {
    this.updateContentEmpty();
  }

  ngAfterViewInit(): void {
    if (this.core) {
      this.contentObserver = new MutationObserver(() => (this.isModalContentEmpty = false));
      this.contentObserver.observe(this.core.nativeElement, { childList: true, characterData: true, subtree: true });
    }
    if (this.autoOpen) {
      this.autoOpenTimer = setTimeout(() => this.show(), AUTO_OPEN_DELAY);
    }
    this.updateContentEmpty();
  }

  ngOnDestroy(): void {
    clearTimeout(this.autoOpenTimer);
    const wasVisible = this.visible;
    this.visible = false;
    this.checkBodyClasses();
    this.focus.release();
    if (wasVisible) {
      this.restorePage(wasVisible);
    }
    this.contentObserver?.disconnect();
    this.modals.remove(this);
    // The frame may stand in the modal container, from which its screen doesn't remove it.
    this.element.nativeElement.remove();
  }

  /** Opens the dialog. It is called, too, when an open dialog says something else from now on. */
  show(): void {
    // An answer may come after its screen has gone: there would be a veil over the next one, and nothing to close.
    if (this.destroyRef.destroyed) {
      return;
    }
    // An effect that opens a dialog doesn't open it again because it was closed.
    const [wasVisible, isAnyVisible] = untracked(() => [this.visible, this.modals.isAnyVisible()]);
    if (!isAnyVisible) {
      this.pageScroll.detectScrollTop();
    }
    this.shield.raise();
    if (!wasVisible) {
      this.hasDialogBelow.set(isAnyVisible);
    }
    this.visible = true;
    // The box can take the focus, and the page its classes, once it has been drawn.
    setTimeout(() => {
      this.checkBodyClasses();
      if (this.visible && this.box) {
        this.focus.take(this.box.nativeElement);
      }
    }, BODY_CLASS_DELAY);
  }

  hide(): void {
    const wasVisible = untracked(() => this.visible);
    this.visible = false;
    clearTimeout(this.autoOpenTimer);
    if (!this.closeWithoutRemovingModalClasses) {
      this.checkBodyClasses();
    }
    this.focus.release();
    this.clearMessages();
    this.restorePage(wasVisible);
  }

  /** The promise is resolved already: it waits neither for the frame nor for the navigation. */
  close(force = false): Promise<false> {
    this.preCloseEvent.emit();
    if ((this.isClosable && !this.isStepOpen) || force) {
      this.hide();
      this.closeEvent.emit();
      if (this.navigateAfterClose) {
        void this.navigateAfterClosingModal();
      }
    } else {
      this.pageScroll.restoreScrollTop();
    }
    return Promise.resolve(false);
  }

  overlayClick(): void {
    if (!this.disableCloseOnOverlay) {
      void this.close();
    }
  }

  navigateAfterClosingModal(): Promise<unknown> {
    return this.navigation.navigateToClosedModal();
  }

  clearMessages(): void {
    this.errorMessage = '';
    this.successMessage = '';
  }

  /** The classes belong to all frames together: the last one to hide takes them away. */
  checkBodyClasses(): void {
    const { classList } = this.document.body;
    if (this.visible) {
      classList.add('modal-open', 'disable-scroll');
    } else if (!this.modals.isAnyVisible()) {
      classList.remove('modal-open', 'disable-scroll', 'modal-open-double');
    }
  }

  protected onEscape(event: Event): void {
    if (this.visible && this.isClosable && !event.defaultPrevented) {
      event.preventDefault();
      void this.close();
    }
  }

  /** The page is free again once no dialog stands above it. */
  private restorePage(wasVisible: boolean): void {
    if (!this.modals.isAnyVisible()) {
      if (wasVisible) {
        this.shield.raiseWherePressed();
      }
      this.pageScroll.restoreScrollTop();
    }
  }

  private updateContentEmpty(): void {
    this.isModalContentEmpty = !this.core?.nativeElement.textContent?.trim();
  }
}

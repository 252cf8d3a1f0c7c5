import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

/** Stands for any page or dialog in tests of the navigation. */
@Component({ template: '' })
export class EmptyComponent {}

/** The least that shows pages and dialogs. */
@Component({ imports: [RouterOutlet], template: '<router-outlet /><router-outlet name="modal" />' })
export class FrameComponent {}

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';

@Component({
  selector: 'mobile-top',
  imports: [RouterLink],
  templateUrl: './mobile-top.component.html',
  styleUrl: './mobile-top.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileTopComponent {}

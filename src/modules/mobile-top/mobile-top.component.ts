import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { AccountLineComponent } from './account-line.component';

@Component({
  selector: 'mobile-top',
  imports: [AccountLineComponent, RouterLink],
  templateUrl: './mobile-top.component.html',
  styleUrl: './mobile-top.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileTopComponent {}

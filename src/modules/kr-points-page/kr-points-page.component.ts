import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PointsComponent } from './points.component';

/** Explains the loyalty points, and exchanges those of the user. */
@Component({
  selector: 'kr-points-page',
  imports: [PointsComponent],
  templateUrl: './kr-points-page.component.html',
  styleUrl: './kr-points-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KrPointsPageComponent {}

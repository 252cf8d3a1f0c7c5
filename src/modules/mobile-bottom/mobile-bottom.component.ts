import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** The way to the five main sections, from every page. */
@Component({
  selector: 'mobile-bottom',
  imports: [RouterLink, RouterLinkActive, ZvkIconComponent],
  templateUrl: './mobile-bottom.component.html',
  styleUrl: './mobile-bottom.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileBottomComponent {
  protected readonly entries = [
    { title: 'Esportes', icon: 'sports', link: '/br/pre-jogos' },
    { title: 'Ao Vivo', icon: 'live', link: '/br/ao vivo' },
    { title: 'eSport', icon: 'esport', link: '/br/e-sport' },
    { title: 'Virtual', icon: 'virtual-sports', link: '/br/esportes-virtuais' },
    { title: 'Apostas', icon: 'my-bets', link: '/br/minhas-apostas' },
  ];
}

import { createApplication } from '@angular/platform-browser';
import { AppComponent } from './frame/app.component';

void createApplication().then((app) => app.bootstrap(AppComponent));

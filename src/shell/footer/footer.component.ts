import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'app-footer', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class FooterComponent {}

import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import type { TipoImagen } from '@core/api/documentos/propuestas-imagen.records';
import type { InfoMisInformes } from '@core/api/salud/informes.records';
import { PersonScope } from '@core/auth/person-scope';

/** What the page and its forms tell each other. A form can outlive the page that opened it, and meet the next one here. */
@Injectable({ providedIn: 'root' })
export class SubidasState {
  private readonly personScope = inject(PersonScope);

  /** The page reads these two, and they may arrive while a form is open. Without them rows and forms do with what they have. */
  readonly tiposImagen = this.personScope.signal<readonly TipoImagen[]>(() => []);
  readonly infoMisInformes = this.personScope.signal<InfoMisInformes | null>(() => null);

  /** What a form sent has arrived. */
  readonly llegada$ = new Subject<void>();
}

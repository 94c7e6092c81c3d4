import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { AppHttpClient } from '../../http/app-http-client';
import { query } from '../../http/query';
import { misImagenes, tiposImagenes } from './propuestas-imagen.records';

/** Photographs that patients send to their doctor. */
@Injectable({ providedIn: 'root' })
export class PropuestasImagenService {
  private readonly http = inject(AppHttpClient);

  private readonly urlEndpoint = 'PropuestaImagenesService.svc';

  getTiposImagenes() {
    return this.http.config({ cache: 'everybody', jsonSchema: tiposImagenes }).get(`${this.urlEndpoint}/getTiposImagenes`);
  }

  getTodasMisImagenes() {
    return this.http.config({ jsonSchema: misImagenes }).get(`${this.urlEndpoint}/getTodasMisImagenes`);
  }

  /** The photographs that were sent together, each as an address with the image data. */
  getMisImagenes(idImagen: string | null) {
    return this.http
      .config()
      .get<{ imagen: string }[]>(`${this.urlEndpoint}/getImagenes${query({ idImagen })}`)
      .pipe(map((imagenes) => imagenes.map(({ imagen }) => imagen)));
  }
}

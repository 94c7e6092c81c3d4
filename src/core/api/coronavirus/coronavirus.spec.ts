/*
 * Checks CoronavirusService against a fake HTTP backend, so no request leaves the test. Each test
 * subscribes first, takes the pending request from the shared `server` and flushes a reply, after
 * which the result can be checked.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { I18nService } from '../../texts/i18n.service';
import { CoronavirusService } from './coronavirus.service';

let server: HttpTestingController;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideRouter([]), provideHttpClient(), provideHttpClientTesting()] });
  // This must follow the configuration, because the first inject creates the injector and fixes
  // its providers.
  server = TestBed.inject(HttpTestingController);
});

describe('COVID-19', () => {
  it('shows in Basque the texts that come in two languages', async () => {
    TestBed.inject(CoronavirusService).getSeccionesCovid().subscribe();
    const secciones = [
      { idTipoPrueba: 1, tituloEs: 'PCR', tituloEu: 'PCR proba', errorEs: 'Sin datos', errorEu: null },
      { idTipoPrueba: 2, tituloEs: 'PCR', tituloEu: 'PCR testa' },
    ];
    server.expectOne('Covid19Service.svc/getSeccionesResultadosCovid').flush(secciones);
    const i18n = TestBed.inject(I18nService);
    // Both sections have the Spanish text 'PCR', and the later one decides its translation: 'PCR
    // testa'. 'Sin datos' has null in Basque and so stays in Spanish.
    await i18n.setLanguage('eu');
    expect(['PCR', 'Sin datos'].map((texto) => i18n.translate(texto))).toEqual(['PCR testa', 'Sin datos']);
  });

  it('returns a QR code as an image in Base64', () => {
    let imagen = '';
    TestBed.inject(CoronavirusService)
      .getCertificadoQRById('a/1 ')
      .subscribe((base64) => (imagen = base64));
    // The id 'a/1 ' must arrive without its final blank and with the slash encoded.
    const request = server.expectOne(({ url }) =>
      url.endsWith('/Velmora/ServiciosREST/Covid19Service.svc/getCertificadoVerdeQR?idCertificado=a%2F1'),
    );
    request.flush(new Uint8Array([0x89, 0x50, 0x4e, 0x47, 0xff]).buffer);
    expect(imagen).toBe('iVBOR/8=');
  });
});

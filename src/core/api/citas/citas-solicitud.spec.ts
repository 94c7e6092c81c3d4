/*
 * Runs calls of `CitasSolicitudService` against Angular's fake HTTP backend, so no request leaves
 * the test. A test subscribes to a call, picks the matching request out of
 * `HttpTestingController`, and checks its address, its body or the texts that its reply adds. The
 * service and the backend come from the same injector, which is set up anew before each test.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import type { Observable } from 'rxjs';
import { I18nService } from '../../texts/i18n.service';
import type { Consultorio, Hueco } from './citas-solicitud.records';
import { CitasSolicitudService } from './citas-solicitud.service';

describe('booking', () => {
  let service: CitasSolicitudService;
  let server: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideRouter([]), provideHttpClient(), provideHttpClientTesting()],
    });
    service = TestBed.inject(CitasSolicitudService);
    server = TestBed.inject(HttpTestingController);
  });

  // `expectOne` compares the whole address with its query, so the order of the parameters counts,
  // and a parameter without a value must still appear, as `codigoAgenda=` does.
  it.each<[string, (lugar: Consultorio) => Observable<unknown>]>([
    ['getDiasLibresMesEspecificado?idServicio=S&mes=3&ano=2030&actoCentro=', () => service.getDiasDisponiblesMes('S', 3, 2030)],
    ['getHuecosLibres?idServicio=S&fecha=5&actoCentro=A', (lugar) => service.getHorasDisponibles('S', 5, lugar)],
    [
      'getHuecosPrimerDiaLibreMultiAgenda?idServicio=S&codigoActo=A&codigoAgenda=&codigoCentro=C',
      (lugar) => service.getHuecosPrimerDiaLibreMultiAgenda('S', lugar),
    ],
  ])('asks for %s', (address, ask) => {
    ask({ codigoActo: 'A', codigoCentro: 'C' }).subscribe();
    server.expectOne(`CitacionService.svc/${address}`);
  });

  it('sends a place only if the place has an act of its own', () => {
    // Both rounds pass the same room and room code. Without `codigoActo`, neither of them may
    // reach the body.
    for (const codigoActo of ['A', undefined]) {
      service.seleccionCita('S', {} as Hueco, [], { codigoActo, consultorio: 'Sala', codigoConsultorio: '1' }, 'P').subscribe();
      const { body } = server.expectOne('CitacionService.svc/setCitav42x').request;
      expect([body.codigoActo, body.consultorio, body.codigoConsultorio]).toEqual(codigoActo ? ['A', 'Sala', '1'] : ['', '', '']);
    }
  });

  it('adds the Basque names of its services, at every level', () => {
    const add = vi.spyOn(TestBed.inject(I18nService), 'addTranslations');
    // `d` passes its own second argument, so the default ending is not used, and `d` must be
    // missing from the expected names.
    const texto = (descripcion: string, descripcion_eu = `${descripcion} eu`) => ({ id: '1', descripcion, descripcion_eu });
    service.getServiciosCitacion().subscribe();
    server.expectOne('CitacionService.svc/getInformacionServiciosCitacionUsuario').flush({
      servicios: [{ ...texto('a'), subServicios: [{ ...texto('b'), servicios: [texto('c'), texto('d', '')] }] }, texto('e')],
      descripcionesRequisitos: [texto('f')],
    });
    // `flush` delivers the reply synchronously, so the spy can be checked at once. One call must
    // hold the names from all levels.
    expect(add).toHaveBeenCalledExactlyOnceWith('eu', { a: 'a eu', b: 'b eu', c: 'c eu', e: 'e eu', f: 'f eu' });
  });
});

/*
 * Checks which server operation each way into a consultation leads to, which data is sent, and
 * when the stored consultation is forgotten. A table pairs an input and a service method with the
 * expected path; each row runs the real service against Angular's fake HTTP backend.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import type { Observable } from 'rxjs';
import { PersonScope } from '../../auth/person-scope';
import { OrigenVideoconsulta } from '../../config/app-constants';
import { VideoConsultaInputDto } from './videoconsulta.records';
import { VideoconsultaService } from './videoconsulta.service';

let server: HttpTestingController;

beforeEach(() => {
  // provideHttpClientTesting comes after provideHttpClient because it replaces the backend that
  // the latter registers; in the other order, requests would go to the real one.
  TestBed.configureTestingModule({ providers: [provideRouter([]), provideHttpClient(), provideHttpClientTesting()] });
  server = TestBed.inject(HttpTestingController);
});

describe('the operations of a video consultation depend on the way in', () => {
  const { sala, llamada, aviso } = OrigenVideoconsulta;
  // The values after origen are positional: here idCitaOrigen, idProductoOrigen and fechaInicio. A
  // notice reads its two as guidPacienteQXVideo and guidProfesionalQXVideo, and a call reads only
  // the first, as authToken.
  const cita = new VideoConsultaInputDto(sala, 'C1', '1', '1790000000000');
  const llamando = new VideoConsultaInputDto(llamada, 'a.b.c');
  const avisado = new VideoConsultaInputDto(aviso, 'P1', 'M1');
  type Ask = (service: VideoconsultaService, datosAcceso: VideoConsultaInputDto) => Observable<unknown>;
  const info: Ask = (service, datosAcceso) => service.getInfoVideoconsulta(datosAcceso);
  const conexion: Ask = (service, datosAcceso) => service.notificarConexionOk(datosAcceso);
  const fin: Ask = (service, datosAcceso) => service.getEstadoFinVideoconsulta(datosAcceso);
  const encuesta: Ask = (service, datosAcceso) => service.guardarEncuesta(datosAcceso, { p1: 'sí' });

  // Each row holds the test name, the way in, the method to call and the end of the expected
  // address, including the query. For the same method, only a call's path ends in Publico.
  const cases: [string, VideoConsultaInputDto, Ask, string][] = [
    ['an appointment', cita, info, 'getInfoVideoconsultaSala'],
    ['a call', llamando, info, 'getInfoVideoconsultaLlamada?jwt=a.b.c'],
    ['a call without its token', new VideoConsultaInputDto(llamada), info, 'getInfoVideoconsultaAviso?guidPaciente='],
    ['a notice', avisado, info, 'getInfoVideoconsultaAviso?guidPaciente=P1'],
    ['an appointment that connects', cita, conexion, 'pacienteconexionok'],
    ['a call that connects', llamando, conexion, 'pacienteconexionokPublico'],
    ['a notice that ends', avisado, fin, 'getEstadoFinVideoconsulta'],
    ['a call that ends', llamando, fin, 'getEstadoFinVideoconsultaPublico'],
    ['the survey of an appointment', cita, encuesta, 'enviarEncuestaVideoconsulta'],
    ['the survey of a call', llamando, encuesta, 'enviarEncuestaVideoconsultaPublico'],
  ];
  it.each(cases)('%s', (_name, datosAcceso, ask, operacion) => {
    const service = TestBed.inject(VideoconsultaService);
    service.setVideoConsultaInputDto(datosAcceso);
    // HttpClient sends nothing until somebody subscribes, so without this call expectOne would
    // find no request.
    ask(service, datosAcceso).subscribe();
    // expectOne compares the full address with its query, and fails when no request or more than
    // one matches.
    server.expectOne(`VideoconsultasService.svc/${operacion}`);
  });

  it('send all the data of the way in', () => {
    // The JSON round trip drops undefined fields, so a field that was left undefined instead of
    // null would make this comparison fail.
    expect(JSON.parse(JSON.stringify(avisado))).toEqual({
      origen: 3,
      authToken: null,
      idCitaOrigen: null,
      idProductoOrigen: null,
      fechaInicio: null,
      guidPacienteQXVideo: 'P1',
      guidProfesionalQXVideo: 'M1',
    });
  });

  it('forget the consultation when the person on screen changes', () => {
    const service = TestBed.inject(VideoconsultaService);
    service.setVideoConsultaInputDto(llamando);
    // toBe compares identity: the service must hand back the very object it was given, not a copy.
    expect(service.getVideoConsultaInputDto()).toBe(llamando);
    TestBed.inject(PersonScope).end();
    expect(service.getVideoConsultaInputDto()).toBeNull();
  });
});

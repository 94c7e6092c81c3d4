import { registerLocaleData } from '@angular/common';
import es from '@angular/common/locales/es';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EMPTY, of, throwError } from 'rxjs';
import { citaDeVantea } from '@core/api/citas/cita';
import { CitasModelService } from '@core/models/citas-model.service';
import { PermisosService } from '@core/session/permisos.service';
import { CitasState } from '../citas.state';
import { CitaProximaComponent } from './cita-proxima.component';

registerLocaleData(es);

const porRepresentante = citaDeVantea(
  {
    codigoCentro: '1',
    nombreCentro: 'Centro',
    fechaHora: 1_800_000_000_000,
    idCita: 'A',
    idCitaVideollamada: 'V',
    nombreMedico: null,
    descripcionProfesional: null,
    cancelable: true,
    esVideollamada: true,
    videollamadaRepresentacionAllowed: true,
  },
  true,
);

describe('a representative asks to take part in the video consultation', () => {
  it.each([
    ['the server agrees', of(null), true],
    ['the server fails', throwError(() => new Error()), false],
    ['a central dialog tells the refusal', EMPTY, false],
  ])('%s', async (_, respuesta, marcada) => {
    const modelo = { setRepresentanteCitaVideoconsulta: vi.fn(() => respuesta) };
    const estado = { infoSoporteCitacion: signal(undefined) };
    TestBed.configureTestingModule({
      providers: [
        { provide: CitasModelService, useValue: modelo },
        { provide: CitasState, useValue: estado },
      ],
    });
    TestBed.inject(PermisosService).anadir('videoconsultas_view');
    const fixture = TestBed.createComponent(CitaProximaComponent);
    fixture.componentRef.setInput('cita', porRepresentante);
    await fixture.whenStable();

    const casilla: HTMLInputElement = fixture.nativeElement.querySelector('[type=checkbox]');
    casilla.click();
    await fixture.whenStable();
    expect(modelo.setRepresentanteCitaVideoconsulta).toHaveBeenCalledWith('V', 'vantea', 1_800_000_000_000, true);
    expect(casilla.checked).toBe(marcada);
  });
});

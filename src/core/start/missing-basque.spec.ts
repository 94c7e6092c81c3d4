import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { PacienteService } from '../api/paciente/paciente.service';
import { DICTIONARY, I18nService } from '../texts/i18n.service';
import { MissingBasqueService } from './missing-basque.service';

it('asks for missing Basque texts when the dictionary arrives, however long after the start', async () => {
  const getTraducciones = vi.fn(() => of([{ textoEs: 'Salir', textoEu: 'Irten' }]));
  TestBed.configureTestingModule({
    providers: [
      { provide: DICTIONARY, useValue: async () => ({ Aceptar: 'Onartu', Salir: '' }) },
      { provide: PacienteService, useValue: { getTraducciones } },
    ],
  });
  TestBed.inject(MissingBasqueService).start();
  TestBed.tick();
  expect(getTraducciones).not.toHaveBeenCalled();
  const i18n = TestBed.inject(I18nService);
  await i18n.getInstantKey('Aceptar');
  TestBed.tick();
  expect(getTraducciones.mock.calls).toEqual([[['Salir']]]);
  expect(i18n.translate('Salir', 'eu')).toBe('Irten');
});

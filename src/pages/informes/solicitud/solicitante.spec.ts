/*
 * Checks the whole sentence that the applicant reads, in both languages. The cases cover a patient
 * alone, one who has representative data but acts for herself, and a represented patient, whose
 * name stands at a different place in each language.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GlobalService } from '@core/session/global.service';
import { DICTIONARY, I18nService } from '@core/texts/i18n.service';
import { informes } from '../informes.eu';
import { SolicitanteComponent } from './solicitante.component';

const leo = { kelnu: '07', nombre: 'Leo', apellido1: 'Luna', apellido2: 'Arrieta' };
const madre = { kelnu: '06', nombre: 'Maite', apellido1: 'Arrieta', apellido2: 'Luna' };

it.each([
  ['es', leo, 'Yo, Leo Luna Arrieta, quiero solicitar el siguiente informe:'],
  // This patient represents others, but makes the request for herself.
  ['es', { ...madre, datosRepresentante: madre }, 'Yo, Maite Arrieta Luna, quiero solicitar el siguiente informe:'],
  [
    'es',
    { ...leo, esRepresentado: true, datosRepresentante: madre },
    'Yo, Maite Arrieta Luna, en nombre de Leo Luna Arrieta con KELNU 07, quiero solicitar el siguiente informe:',
  ],
  [
    'eu',
    { ...leo, esRepresentado: true, datosRepresentante: madre },
    'Nik, Maite Arrieta Luna, KELNU 07 duen Leo Luna Arrieta pertsonaren izenean, hurrengo txostena eskatu nahi dut:',
  ],
])('the applicant of a copy, and the patient: %s, %o', async (idioma, datos, frase) => {
  // The component reads nothing but globalData from the service, so a plain object with that
  // signal is enough.
  TestBed.configureTestingModule({
    providers: [
      { provide: GlobalService, useValue: { globalData: signal(datos) } },
      { provide: DICTIONARY, useValue: async () => informes },
    ],
  });
  // Awaited before the component exists, so that the first rendering already finds the dictionary.
  await TestBed.inject(I18nService).setLanguage(idioma);
  const fixture = TestBed.createComponent(SolicitanteComponent);
  await fixture.whenStable();
  // The template's line breaks and indentation end up in textContent, so runs of white space are
  // reduced to one space before comparing.
  expect(fixture.nativeElement.textContent.replace(/\s+/g, ' ').trim()).toBe(frase);
});

/*
 * Checks how getFileName chooses and cleans the name of a saved document. The rows cover its order
 * of choice: the page's name, a last segment with `.pdf`, a known key, and finally `Informe`. They
 * pass 1 as the time, so the expected suffix is fixed.
 */
import { getFileName } from './file-name';

describe('the name of a saved document', () => {
  const api = 'ServiciosREST/CitacionService.svc/';
  // The first text of a row only completes the test's title.
  it.each([
    ['the server operation, if the page gives no name', `${api}getDocumentoCartaCitacion?id=7`, '', 'CartaCitacion_1.pdf'],
    ['the name that the page gives', `${api}getDocumentoCartaCitacion?id=7`, 'Carta de citación', 'Carta de citación_1.pdf'],
    ['the page, without characters that a file system refuses', `${api}getInforme?id=7`, 'Analítica 12/03: orina', 'Analítica 12-03- orina_1.pdf'],
    [
      'the form that the address names',
      'ServiciosREST/DocumentosVLMService.svc/getDocumento?nombre=ConsentimientoInformadoMenores',
      '',
      'ConsentimientoInformadoMenores_1.pdf',
    ],
    ['an unknown operation, as a general name', 'ServiciosREST/DocumentosVLMService.svc/getDocumento?nombre=copago', '', 'Informe_1.pdf'],
    ['the name of a packaged file', 'files/folleto.pdf', '', 'folleto.pdf_1.pdf'],
  ])('comes from %s', (_, address, name, expected) => expect(getFileName(address, name, 1)).toBe(expected));

  // The 300 letters are cut to 100, which take 200 bytes; the underscore, a time of 13 digits and
  // `.pdf` bring the name to 218.
  it('fits into a file system, however long its title is', () => {
    expect(new TextEncoder().encode(getFileName('', 'á'.repeat(300))).length).toBeLessThan(256);
  });
});

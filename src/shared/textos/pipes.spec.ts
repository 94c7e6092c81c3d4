import { registerLocaleData } from '@angular/common';
import es from '@angular/common/locales/es';
import eu from '@angular/common/locales/eu';
import { TestBed } from '@angular/core/testing';
import { I18nService } from '@core/texts/i18n.service';
import { DateTimeZonePipe, FormatDatePipe, type FormatoFecha } from '../fechas/fechas.pipes';
import { FiltroListaPipe, GroupByPipe, PaginacionPipe } from '../listas/listas.pipes';
import { StringUtils } from './string-utils';
import { FilterCambioZBPipe, FormatoNombrePipe, GeneroPipe, TelefonoPipe, TruncatePipe } from './textos.pipes';

registerLocaleData(es);
registerLocaleData(eu);

describe('dates', () => {
  const junio = Date.UTC(2021, 5, 7, 7, 30);
  const formatos: [FormatoFecha, boolean, string, string][] = [
    ['long', false, 'Lunes, 7 de junio de 2021', 'Astelehena, 2021(e)ko ekainak 7'],
    ['long', true, 'Lunes, 7 de junio de 2021 a las 09:30 h', 'Astelehena, 2021(e)ko ekainak 7, 09:30'],
    ['longWD', false, '7 de junio de 2021', '2021(e)ko ekainak 7'],
    ['longWD', true, '7 de junio de 2021 a las 09:30 h', '2021(e)ko ekainak 7, 09:30'],
    ['medium', false, 'Lunes, 7 de junio', 'Astelehena, ekainak 7'],
    ['medium', true, 'Lunes, 7 de junio, 09:30h', 'Astelehena, ekainak 7, 09:30h'],
    ['short', false, 'Junio de 2021', '2021(e)ko ekaina'],
    ['hour', true, '09:30', '09:30'],
    ['day', true, '7', '7'],
    ['monthTitle', false, 'JUNIO 2021', '2021(E)KO EKAINA'],
  ];

  it('read well in both languages, and change with the language', async () => {
    const pipe = TestBed.inject(FormatDatePipe);
    const shown = () => formatos.map(([formato, withHour]) => pipe.transform(String(junio), formato, withHour));
    expect(shown()).toEqual(formatos.map((row) => row[2]));
    await TestBed.inject(I18nService).setLanguage('eu');
    expect(shown()).toEqual(formatos.map((row) => row[3]));
  });

  it("are in Madrid's time, also at the end of a year and in summer, and empty without an instant", async () => {
    await TestBed.inject(I18nService).setLanguage('es');
    const pipe = TestBed.inject(DateTimeZonePipe);
    expect(pipe.transform(Date.UTC(2021, 11, 31, 23, 30), 'dd/MM/yyyy HH:mm')).toBe('01/01/2022 00:30');
    expect(pipe.transform(Date.UTC(2021, 6, 15, 22, 30), 'dd/MM/yyyy HH:mm')).toBe('16/07/2021 00:30');
    expect([0, null, undefined, '', 'ayer'].map((value) => TestBed.inject(FormatDatePipe).transform(value, 'long', true))).toEqual(Array(5).fill(''));
  });
});

describe('texts', () => {
  const casos: [string, unknown, unknown][] = [
    ['removeTildes', StringUtils.removeTildes('Órgano ÑANDÚ'), 'organo nandu'],
    ['RemoveStringWord', StringUtils.RemoveStringWord('Informe de alta  (WORD) (word)'), 'Informe de alta (word)'],
    ['genero', [' H ', 'm', 'x', '', null].map((sexo) => new GeneroPipe().transform(sexo)), ['Hombre', 'Mujer', '', '', '']],
    ['truncate at 125', new TruncatePipe().transform('a'.repeat(130), [125, '…']), 'a'.repeat(125) + '…'],
    ['truncate by itself', new TruncatePipe().transform('a'.repeat(25), []), 'a'.repeat(20) + '...'],
    ['truncate with a bare number', new TruncatePipe().transform('sept.', 3), 'sept.'],
    ['telefono', ['945000001', '+34945000001', '112'].map(new TelefonoPipe().transform), ['945 000 001', '+34 945 000 001', '112']],
    ['a centre', new FormatoNombrePipe().transform('HOSPITAL DE LA ORVANIA II'), 'Hospital de la Orvania II'],
    ['a speciality', new FormatoNombrePipe().transform('OBSTETRICIA Y GINECOLOGÍA'), 'Obstetricia y Ginecología'],
    ['a name that is written well', new FormatoNombrePipe().transform('C.S. Leku Eder'), 'C.S. Leku Eder'],
  ];
  it.each(casos)('%s', (_, shown, expected) => expect(shown).toEqual(expected));

  it("the question about a change of doctors does not read the server's text as HTML", () => {
    expect(TestBed.inject(FilterCambioZBPipe).transform('Zona <b>Orvania</b>')).toContain('<p>Zona &#60;b&#62;Orvania&#60;/b&#62;</p>');
  });
});

describe('lists', () => {
  const lista = [
    { id: 1, centro: 'Órvania' },
    { id: 2, centro: 'Leku' },
    { id: 3, centro: 'ORVANIA' },
  ];

  it('are filtered without regard to case and accents, and stay whole for the label of all', () => {
    const ids = (elegido: unknown) =>
      TestBed.inject(FiltroListaPipe)
        .transform(lista, 'centro', elegido, 'Todos')
        .map(({ id }) => id);
    expect([ids('orvania'), ids('Todos'), ids(''), ids('otro')]).toEqual([[1, 3], [1, 2, 3], [1, 2, 3], []]);
    expect(TestBed.inject(FiltroListaPipe).transform(lista, 'id', '2')).toEqual([lista[1]]);
  });

  it('are cut into pages and groups', () => {
    const numeros = Array.from({ length: 23 }, (_, i) => i + 1);
    expect(new PaginacionPipe().transform(numeros, '20', 10)).toEqual([21, 22, 23]);
    expect(new GroupByPipe().transform([{ t: 'b' }, { t: 'a' }, { t: 'b' }], 't').map(({ key, value }) => [key, value.length])).toEqual([
      ['b', 2],
      ['a', 1],
    ]);
  });
});

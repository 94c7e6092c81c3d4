/** The simulated service accepts a request for help with the price of medicines only if the real service could read it. */
import assert from 'node:assert/strict';
import { afterEach, beforeEach, test } from 'node:test';
import { llamar } from '../contract/llamar';
import { start, type Velmora } from '../velmora';
import type { Upload } from '../world/world';

const MIB = 1024 * 1024;
const adulto = { kelnu: '20000001', esMayorDeEdad: true };
/**
 * The index is the last digit of the number, so up to ten people keep eight digits. They carry no
 * `esMayorDeEdad`, and the request below is accepted without a consent for them.
 */
const menores = (cuantos: number) => Array.from({ length: cuantos }, (_, i) => ({ kelnu: `3000000${i}` }));
/**
 * Only the size is stated and no bytes are made, so a 16 MB file costs nothing here.
 */
const consentimiento = (size: number, kelnu = adulto.kelnu) => ({
  field: `consentimiento${kelnu}.pdf`,
  name: 'a.pdf',
  type: 'application/pdf',
  size,
});

/** A request of the greatest size: eight people, and 16 MB. */
function solicitud(cambios: Record<string, string> = {}, files = [consentimiento(16 * MIB)]): Upload {
  // The keys must stand in the order that `leerSolicitud` expects, because `order` is taken from
  // them. Spreading `cambios` last replaces values but leaves each existing key in its place.
  const fields = {
    ...{ nombre: 'Ana', apellido1: 'Ferrán', apellido2: '', nif: '11111111H' },
    ...{ domicilio: 'Álamo, 14', codigoPostal: '20001', localidad: 'Orvalde', telefono: '611222333', email: 'ana@correo.example' },
    ...{ titularCuenta: 'Ana Ferrán Olmedo', titularCuentaNombre: 'Ana', titularCuentaApellido1: 'Ferrán', titularCuentaApellido2: 'Olmedo' },
    ...{ nifTitularCuenta: '11111111H', cuenta: 'ES9121000418450200051332' },
    ...{ idioma: 'es', beneficiarios: JSON.stringify([adulto, ...menores(7)]), nivelRenta: '2' },
    ...cambios,
  };
  return { fields, files, order: [...files.map(({ field }) => field), ...Object.keys(fields)] };
}
/**
 * The default request gives the consent's field name first, then "nombre" and "apellido1".
 */
const [fichero, primero, segundo, ...resto] = solicitud().order;
/**
 * Changes only the stated order. The fields and files stay complete, so nothing but the order
 * check can refuse the request.
 */
const enOrden = (...order: string[]): Upload => ({ ...solicitud(), order });

let velmora: Velmora;
// Each test gets its own server, so a request accepted in one does not count against the period in
// another.
beforeEach(async () => void (velmora = await start()));
afterEach(() => velmora.stop());

const solicitar = (form: Upload | null) => llamar(velmora, velmora.paciente('completa'), 'CopagoService.svc/solicitarCopago', null, form);

/**
 * Each row spoils one thing in a request that is otherwise accepted, so the phrase shows which
 * check refused it. The size row goes one byte over the limit: 16 MB and a second file of 1. The
 * last row passes all the checks of the form and is refused later, hence 409 and not 400.
 */
const rechazadas: [name: string, form: Upload | null, status: number, phrase: RegExp][] = [
  ['no form', null, 400, /No form/],
  ['its file after the fields', enOrden(primero, segundo, ...resto, fichero), 400, /order/],
  ['two fields swapped', enOrden(fichero, segundo, primero, ...resto), 400, /order/],
  ['a field left out', enOrden(fichero, primero, ...resto), 400, /order/],
  ['the word "null"', solicitud({ apellido2: 'null' }), 400, /missing value/],
  ['the word "undefined"', solicitud({ nif: 'undefined' }), 400, /missing value/],
  ['wrong check digits', solicitud({ cuenta: 'ES9221000418450200051332' }), 400, /account/],
  ['an account in groups', solicitud({ cuenta: 'ES91 2100 0418 4502 0005 1332' }), 400, /account/],
  ['an account of the old kind', solicitud({ cuenta: '21000418450200051332' }), 400, /account/],
  ['no income band', solicitud({ nivelRenta: '' }), 400, /income/],
  ['files that are too large together', solicitud({}, [consentimiento(16 * MIB), consentimiento(1, '20000002')]), 400, /large/],
  ['nine people', solicitud({ beneficiarios: JSON.stringify(menores(9)) }, []), 400, /many/],
  ["somebody else's consent for an adult", solicitud({}, [consentimiento(1, '20000002')]), 409, /Conflicto/],
];

for (const [name, form, status, phrase] of rechazadas) {
  test(`a request with ${name} is refused`, () => assert.rejects(solicitar(form), { status, phrase }));
}

test('a refused request does not use up the only request of the period', async () => {
  // With no files at all, the adult's consent is missing.
  await assert.rejects(solicitar(solicitud({}, [])), { status: 409 });
  await solicitar(solicitud());
  // The first refusal is a 409 too, so the detail is compared to prove that this one is about the
  // period.
  await assert.rejects(solicitar(solicitud()), { status: 409, body: { detail: 'Ya has enviado una solicitud para el periodo actual.' } });
});

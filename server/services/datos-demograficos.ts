/*
 * Serves a patient's personal data and health card, and takes requests to change them. A request
 * brings its changes as JSON texts: cambios in words for the staff, cambiosAutomaticos for contact
 * data and cambiosLocalidad for an address. Checks come first and writing last, so a refusal or a
 * question back to the user leaves everything unchanged. Address changes go into the object from
 * domicilio, which other services read too.
 */
import { EstadoSolicitudCambioDatos } from '@core/api/paciente/paciente.datos.records';
import { exigir, Refusal, type Service } from '../world/call';
import { exigirPropietario } from '../paciente/verificacion';
import { datosDemograficos, domicilio } from '../paciente/demografia';
import { dibujo } from '../documentos/dibujo';

/** Changes, in the words that a member of staff reads. */
interface Grupo {
  secciones: { nombre: { es: string }; campos: { nombre: { es: string }; nuevo: string }[] }[];
}

export const datosDemograficosService: Service = {
  getDatosDemograficosPaciente: ({ paciente }) => datosDemograficos(paciente),

  getDatosTISPaciente: ({ paciente: { id, datos } }) => {
    const { kelnu, nombre, apellido1, apellido2 } = datos;
    // One patient has no card but still gets a barcode. Another, further down, has a card without
    // a back.
    if (id === 'vacia') return { tieneTarjeta: false, barcode: kelnu };
    return {
      tieneTarjeta: true,
      anverso: dibujo('#0b5563', [
        'Servicio Orvanio de Salud',
        'Tarjeta individual sanitaria',
        '',
        `${nombre} ${apellido1} ${apellido2}`,
        `KELNU ${kelnu}`,
      ]),
      ...(id !== 'pocas' && { reverso: dibujo('#4a6a74', ['Urgencias 112', 'Consejo sanitario 900 000 100']) }),
      qr: `KELNU:${kelnu}`,
      barcode: kelnu,
    };
  },

  /**
   * Contact data change at once. An address does too, unless it moves the patient to another health zone. A member of staff
   * checks changes of identity.
   */
  solicitarCambioDatosDemograficos: ({ body, form, paciente, sesion }) => {
    exigir(body, 'idioma', 'email', 'cambios', 'cambiosAutomaticos', 'cambiosLocalidad', 'version');
    const secciones = (JSON.parse(body.cambios) as Grupo[]).flatMap((grupo) => grupo.secciones);
    const contacto = JSON.parse(body.cambiosAutomaticos);
    const nueva = JSON.parse(body.cambiosLocalidad);
    const suyo = domicilio(paciente);
    // A field that is null or absent means no change. An empty text does count as one, and so
    // needs the same check.
    if ([contacto.telefono, contacto.telefono2, contacto.email].some((nuevo) => nuevo != null)) exigirPropietario(sesion);
    // Recognised by the Spanish title of the section, so this text must stay equal to the one the
    // app sends.
    const identidad = secciones.some(({ nombre }) => nombre.es === 'Datos identificativos');
    if (identidad && !form?.files.length) throw new Refusal(409, 'Conflicto', { detail: 'Falta el documento que acredita los cambios.' });

    // A typed name that may mean several places is sent only in the words for the staff.
    const escrita = secciones.flatMap(({ campos }) => campos).find(({ nombre }) => nombre.es === 'Localidad')?.nuevo;
    const localidad = nueva && (nueva.entidadSingular ?? escrita);
    // A different locality is first answered with a question, and nothing is saved. The same
    // request with necesitaConfirmar set goes through.
    if (nueva && localidad !== suyo.direccion.localidadDir?.nombre && !nueva.necesitaConfirmar) {
      return { codigo: EstadoSolicitudCambioDatos.RequiereConfirmacionZonaBasica, detalle: `Zona básica de ${localidad}` };
    }
    if (nueva) {
      const { idVial, vial, portal, piso, pisoLetra, codigoPostal, idEntidadSingular, idProvincia } = nueva;
      // Keeps null as null, where String alone would give the text "null".
      const id = (numero: number | null) => (numero === null ? null : String(numero));
      // Merges into the stored address, so fields not named here survive, and provinciaDir keeps
      // all but its id.
      Object.assign(suyo.direccion, {
        calleDir: { id: id(idVial), nombre: vial },
        portal,
        piso,
        puertaEscalera: pisoLetra,
        codigoPostal,
        localidadDir: { id: id(idEntidadSingular), nombre: localidad, nombreConMunicipio: localidad },
        localidad,
        provinciaDir: { ...suyo.direccion.provinciaDir, id: idProvincia },
      });
    }
    // From here on a missing value keeps the old one, while an empty text replaces it.
    paciente.datos.telefono = contacto.telefono ?? paciente.datos.telefono;
    paciente.datos.email = contacto.email ?? paciente.datos.email;
    suyo.telefono2 = contacto.telefono2 ?? suyo.telefono2;
    // Changes of identity are not written to the patient, but contact data and address from the
    // same request are already saved by now.
    return { codigo: identidad ? EstadoSolicitudCambioDatos.PendienteRevision : EstadoSolicitudCambioDatos.Ok };
  },
};

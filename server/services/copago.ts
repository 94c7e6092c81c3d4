/*
 * Serves the aid for paying medicines: past requests, the data to fill in a new one, its
 * submission and the documents around it. For each patient copago holds the requests together with
 * puedeTramitar, which says whether another may be sent. The two must move together: whoever can't
 * apply at the start has a request under way first in the list, and sending one both adds it and
 * closes the way to the next. Family members are built apart by familia and reach a request in the
 * short form of persona.
 */
import {
  EstadosSolicitudCopago,
  PuedeTramitar,
  type Beneficiario,
  type DatosCopagoPaciente,
  type DatosSolicitudesCopago,
  type SolicitudCopago,
} from '@core/api/copago/copago.records';
import { estado, Refusal, type Service } from '../world/call';
import type { Paciente } from '../world/personas';
import { leerSolicitud } from '../documentos/solicitud-copago';
import { domicilio, enUnaLinea } from '../paciente/demografia';
import { informe } from '../documentos/informe';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

const { Solicitada, EnTramite, Finalizada } = EstadosSolicitudCopago;

/** A state that the app has no words for. */
const PENDIENTE_DE_FIRMA = 4;

/** A person who is not named here may ask for the aid. */
const NO_PUEDE: Readonly<Record<string, PuedeTramitar>> = {
  leo: PuedeTramitar.noEsTitular,
  mia: PuedeTramitar.noEsTitular,
  certificado: PuedeTramitar.noEsTitular,
  euskera: PuedeTramitar.solicitudYaEnviadaPeriodoActual,
  concurrente: PuedeTramitar.plazoSolicitudesCerrado,
};

/**
 * Drops the address, the nif and the consent id, so a request can't be used to find a consent.
 * That is why getDocumentoConsentimiento goes back to familia.
 */
const persona = ({ kelnu, nombre, apellido1, apellido2 }: Beneficiario, estado: number) => ({
  kelnu,
  nombre,
  apellido1,
  apellido2,
  estado,
});

/**
 * Builds the request of haceAnios years ago, where 0 is the current one. In 2030, 2 gives
 * RAF-2028, the period 2028-2029 and a date 750 days back. From 3 years on there is no receipt.
 * The fields in datos come last and replace any of these.
 */
const solicitud = (haceAnios: number, estado: number, beneficiarios: Beneficiario[], datos: Partial<SolicitudCopago> = {}): SolicitudCopago => {
  const anio = new Date().getFullYear() - haceAnios;
  return {
    idSolicitudRaf: `RAF-${anio}`,
    estado,
    fechaSolicitud: dia(-haceAnios * 365 - 20, 11),
    periodo: `${anio}-${anio + 1}`,
    actual: haceAnios === 0,
    tieneResguardo: haceAnios < 3,
    beneficiarios: beneficiarios.map((uno) => persona(uno, estado)),
    descripcionEstadoES: 'Archivada',
    descripcionEstadoEU: 'Artxibatuta',
    ...datos,
  };
};

/** In this request, each person's part has reached a different state. */
const enCurso = (beneficiarios: Beneficiario[]): SolicitudCopago => ({
  ...solicitud(0, EnTramite, []),
  beneficiarios: beneficiarios.map((uno, i) => ({
    ...persona(uno, i ? PENDIENTE_DE_FIRMA : Solicitada),
    descripcionEstadoES: 'PENDIENTE DE FIRMA',
    descripcionEstadoEU: 'SINATZEKO',
  })),
});

/** A partner, who signs a consent, and a child. */
const familia = (paciente: Paciente): Beneficiario[] => {
  // Read at each call, so the family follows a change of address made through domicilio.
  const { direccion } = domicilio(paciente);
  const casa = { domicilio: enUnaLinea(direccion), localidad: direccion.localidad ?? null };
  const beneficiarios: Beneficiario[] = [
    {
      kelnu: '20000001',
      nombre: 'Marcos',
      apellido1: 'Ugalde',
      apellido2: 'Soria',
      nif: '20202020J',
      fechaNacimiento: dia(-16_200),
      idConsentimiento: 'C-1',
      esMayorDeEdad: true,
      ...casa,
    },
    {
      kelnu: '20000002',
      nombre: 'Irene',
      apellido1: 'Ugalde',
      apellido2: 'Ferrán',
      nif: null,
      fechaNacimiento: dia(-3_300),
      idConsentimiento: 'C-2',
      ...casa,
    },
  ];
  // One patient has no family, which leaves the request under way without beneficiaries.
  return paciente.id === 'euskera' ? [] : muestra(paciente, beneficiarios, 'nombre', 'apellido1');
};

const copago = estado((paciente): DatosSolicitudesCopago => {
  const suyos = familia(paciente);
  const anteriores = [
    solicitud(1, Finalizada, suyos),
    solicitud(2, Finalizada, suyos.slice(1)),
    solicitud(3, 9, []),
    solicitud(4, Finalizada, [], { idSolicitudRaf: null }),
  ];
  // The table lists exceptions, so a new patient may apply without being added to it.
  const puedeTramitar = NO_PUEDE[paciente.id] ?? PuedeTramitar.puedeSolicitar;
  // Any reason for not applying puts the current request in front, a closed period included.
  const solicitudes = puedeTramitar === PuedeTramitar.puedeSolicitar ? anteriores : [enCurso(suyos), ...anteriores];
  return { solicitudes: muestra(paciente, solicitudes, 'periodo'), puedeTramitar };
});

export const copagoService: Service = {
  getSolicitudes: ({ paciente }) => copago(paciente),

  getDatosCopago: ({ paciente }): DatosCopagoPaciente => {
    // What the patient lacks becomes null instead of being left out of the answer.
    const { nombre, apellido1, apellido2, email = null, telefono = null, nif = null } = paciente.datos;
    const { direccion } = domicilio(paciente);
    // An empty address line also becomes null. The bank account is added for one patient, whose
    // data must have a nif, since the code asserts it. For the others the spread of false adds
    // nothing.
    return {
      datosTitular: {
        nombre,
        apellido1,
        apellido2,
        email,
        telefono,
        nif,
        domicilio: enUnaLinea(direccion) || null,
        localidad: direccion.localidad ?? null,
        codigoPostal: direccion.codigoPostal ?? null,
      },
      beneficiarios: familia(paciente),
      // An account number in the old format.
      ...(paciente.id === 'completa' && {
        cuentaBancaria: { titular: `${nombre} ${apellido1} ${apellido2}`, nifTitular: nif!, cuenta: '99010042100012345678' },
      }),
    };
  },

  /** Accepts one request a period, with a signed consent for every adult in it. */
  solicitarCopago: ({ form, paciente }) => {
    const beneficiarios = leerSolicitud(form);
    const suyo = copago(paciente);
    // Both checks come before the first change, so a refused request leaves the list and
    // puedeTramitar as they were.
    if (suyo.puedeTramitar !== PuedeTramitar.puedeSolicitar) {
      throw new Refusal(409, 'Conflicto', { detail: 'Ya has enviado una solicitud para el periodo actual.' });
    }
    // A consent is recognised by the name of its form field, not by its content.
    const firmados = form?.files.map(({ field }) => field) ?? [];
    // The partner 20000001 needs a file in the field consentimiento20000001.pdf. The child has no
    // esMayorDeEdad and passes without one.
    if (beneficiarios.some(({ esMayorDeEdad, kelnu }) => esMayorDeEdad && !firmados.includes(`consentimiento${kelnu}.pdf`))) {
      throw new Refusal(409, 'Conflicto', { detail: 'Falta el consentimiento de una persona mayor de edad.' });
    }
    // Zero years ago makes it the current request. The date has to be given, because solicitud
    // would put it 20 days back.
    const nueva = solicitud(0, Solicitada, beneficiarios, { fechaSolicitud: Date.now() });
    suyo.solicitudes = [nueva, ...suyo.solicitudes];
    // Closes the period: a second submission now stops at the first check.
    suyo.puedeTramitar = PuedeTramitar.solicitudYaEnviadaPeriodoActual;
    return null;
  },

  getDocumentoConsentimiento: (call) => {
    // The consent id is the first part of the path after the operation, such as C-1.
    const quien = familia(call.paciente).find(({ idConsentimiento }) => idConsentimiento === call.path[0]);
    if (!quien) throw new Refusal(404, 'Consentimiento desconocido');
    const firma = `${quien.nombre} ${quien.apellido1} ${quien.apellido2}:`;
    return informe(call, 'Consentimiento para la ayuda al copago', ['Autorizo la consulta de mis datos de renta.', firma]);
  },
  getDocumentoResguardoSolicitud: (call) => informe(call, 'Resguardo de la solicitud', [`Solicitud ${call.query.get('idSolicitudRaf')}`]),
};

/*
 * Serves fixed leaflets and forms as PDFs, chosen by the nombre parameter of the query. The texts
 * sit in one constant table keyed by that name. A request looks up its entry, is refused with a
 * 404 when the lookup gives nothing, and otherwise has the title and sheets passed to
 * documentoPdf. The patient plays no part in the choice, and no request changes the table.
 */
import { Refusal, type Service } from '../world/call';
import { documentoPdf, type Hoja } from '../documentos/pdf';

/** The leaflets and forms that are the same for all patients, by the name in their address. */
const DOCUMENTOS: Readonly<Record<string, { titulo: string; hojas: readonly Hoja[] }>> = {
  ConsentimientoInformadoMenores: {
    titulo: 'Consentimiento para menores',
    hojas: [
      {
        titulo: 'Consentimiento informado para menores de 16 años',
        texto: [
          'D./D.ª ________________________________________, con documento de identidad ____________________, como madre, padre o tutor legal de ________________________________________,',
          'AUTORIZO la atención sanitaria que se describe en esta solicitud y declaro que he recibido la información necesaria para decidir.',
          'Puedo retirar este consentimiento en cualquier momento, por escrito y sin dar explicaciones.',
          'Fecha: ____ / ____ / ________',
          'Firma:',
        ],
      },
    ],
  },
  normativa_cancelacion_ae: {
    titulo: 'Cancelación de citas',
    hojas: [
      {
        titulo: 'Cómo cancelar una cita de Atención Especializada',
        texto: [
          'Si no puedes acudir, cancela la cita en cuanto lo sepas: otra persona que espera podrá ocupar tu lugar.',
          'Puedes hacerlo hasta 48 horas antes desde esta aplicación o por teléfono. Después, solo por teléfono.',
          'Al cancelar puedes pedir una nueva fecha. Conservarás tu lugar en la lista si es la primera vez que lo haces.',
        ],
      },
    ],
  },
  normativa_justificacion_ae: {
    titulo: 'Justificación de ausencias',
    hojas: [
      {
        titulo: 'Cómo justificar que no acudiste a una cita',
        texto: [
          'Tienes 10 días desde la fecha de la cita para presentar un documento que explique tu ausencia.',
          'Se admiten, entre otros: ingreso hospitalario, enfermedad, fallecimiento de un familiar y deber público que no se puede aplazar.',
          'El Servicio de Admisión revisará la documentación y te contestará por correo electrónico.',
        ],
      },
    ],
  },
  recomendaciones_pacientes_anticoagulados: {
    titulo: 'Recomendaciones para pacientes anticoagulados',
    hojas: [
      {
        titulo: 'Tu tratamiento',
        texto: [
          'El anticoagulante evita que se formen coágulos en la sangre. La dosis es solo tuya y puede cambiar después de cada control.',
          'Tómalo siempre a la misma hora, mejor por la tarde, y marca en el calendario cada toma.',
        ],
      },
      {
        titulo: 'Si olvidas una dosis',
        texto: [
          'Tómala en cuanto te acuerdes, si es el mismo día.',
          'Si ya es el día siguiente, no tomes el doble: sigue con la dosis que toca y cuéntalo en el próximo control.',
        ],
      },
      {
        titulo: 'Alimentación',
        texto: [
          'Come variado y sin grandes cambios. Las verduras de hoja verde son buenas: toma cada semana una cantidad parecida.',
          'Evita el alcohol en exceso y consulta antes de tomar plantas medicinales.',
        ],
      },
      {
        titulo: 'Cuándo pedir ayuda',
        texto: [
          'Acude a urgencias si sangras y no para en diez minutos, si orinas con sangre, si las heces son negras o si te das un golpe fuerte en la cabeza.',
          'Lleva siempre contigo la tarjeta que dice que tomas anticoagulantes.',
        ],
      },
      {
        titulo: 'Otros medicamentos',
        texto: [
          'Muchos medicamentos cambian el efecto del anticoagulante. No tomes aspirina ni antiinflamatorios sin consultarlo.',
          'Avisa de tu tratamiento antes de una extracción dental, una operación o una inyección.',
        ],
      },
    ],
  },
  copago: {
    titulo: 'Ayudas al copago farmacéutico',
    hojas: [
      {
        titulo: 'Ayudas para pagar los medicamentos',
        texto: [
          'Si tu renta familiar es baja, el Gobierno de Orvania te devuelve una parte de lo que pagas por los medicamentos con receta.',
          'Puedes pedir la ayuda para ti y para las personas a tu cargo. Necesitas un número de cuenta y el consentimiento firmado de cada persona mayor de edad.',
          'El ingreso se hace una vez cada trimestre.',
        ],
      },
    ],
  },
};

/**
 * The keys of DOCUMENTOS are the accepted names, so a new leaflet needs an entry there and no
 * change here. An entry has one title for the whole document and a list of sheets, each with its
 * own title and paragraphs: copago has one sheet, recomendaciones_pacientes_anticoagulados has
 * five.
 */
export const documentosVLMService: Service = {
  getDocumento: ({ query }) => {
    // The name must match a key exactly, with its case and underscores: copago finds a leaflet,
    // Copago does not. For a missing parameter get returns null, and the fallback turns that into
    // a string that can index the record.
    const documento = DOCUMENTOS[query.get('nombre') ?? ''];
    // The Record type promises a value for any string, so the type alone does not show that a
    // lookup can fail. Without this check an unknown name would end in a TypeError on reading
    // titulo, not in a 404 for the client.
    if (!documento) throw new Refusal(404, 'Documento desconocido');
    // The sheets are passed in the order of the table, so their order is decided there.
    return documentoPdf(documento.titulo, documento.hojas);
  },
};

import { exigir, type Call, type Service } from '../world/call';

/** Takes a form with all its fields. Tests read what was sent in the server's log. */
const recibir =
  (...campos: string[]) =>
  ({ body }: Call) => {
    exigir(body, 'formData');
    exigir(body.formData, ...campos);
    return null;
  };

const DIRECCION = ['correo', 'telefono', 'domicilio', 'localidad', 'codigoPostal'];

export const formulariosService: Service = {
  /** The survey comes only once. */
  enviarEncuesta: (call) => {
    recibir('p1', 'p2', 'p3_1', 'p3_2', 'p4_1', 'p4_2', 'sexo', 'edad', 'p5')(call);
    call.paciente.datos.encuesta = 0;
    return null;
  },
  enviarIncidenciaNueva: recibir('nombre', 'apellido1', 'apellido2', ...DIRECCION, 'descripcion', 'idioma'),
  enviarSolicitudInformeCentros: recibir('idioma'),
};

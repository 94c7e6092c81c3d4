import { exigir, type Call, type Service } from '../world/call';

/** Takes a form with all its fields. What was sent stands in the server's log, for tests to read. */
const recibir =
  (...campos: string[]) =>
  ({ body }: Call) => {
    exigir(body, 'formData');
    exigir(body.formData, ...campos);
    return null;
  };

const DIRECCION = ['correo', 'telefono', 'domicilio', 'localidad', 'codigoPostal'];

export const formulariosService: Service = {
  /** Nobody is asked twice. */
  enviarEncuesta: (call) => {
    recibir('p1', 'p2', 'p3_1', 'p3_2', 'p4_1', 'p4_2', 'sexo', 'edad', 'p5')(call);
    call.paciente.datos.encuesta = 0;
    return null;
  },
  enviarIncidenciaNueva: recibir('nombre', 'apellido1', 'apellido2', ...DIRECCION, 'descripcion', 'idioma'),
  enviarSolicitudInformeCentros: recibir('idioma'),
};

import { exigir, type Service } from '../world/call';

export const reclamacionesService: Service = {
  /** The form's fields and its files, in one upload; both stand in the server's log. */
  enviarReclamacionUsuario: ({ form }) => {
    exigir(form?.fields, 'nombre', 'apellido1', 'tipo', 'correo', 'descripcion', 'centro', 'centroSecundario', 'idioma');
    return 'Recibido';
  },
};

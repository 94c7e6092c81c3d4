import type { MiImagen } from '@core/api/documentos/propuestas-imagen.records';
import { estado, exigir, Refusal, type Service } from '../world/call';
import { dibujo } from '../documentos/dibujo';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

const TIPOS = ['Piel', 'Herida', 'Ojo', 'Boca'].map((descripcion, i) => ({ codigo: i + 1, descripcion }));

/** What the patient has sent, the latest first. */
const misImagenes = estado((paciente) => {
  const enviadas = ['Mancha en el brazo', 'Herida de la rodilla', 'Ojo irritado'].map((titulo, i): MiImagen => ({
    idImagen: `IMG-${i + 1}`,
    titulo,
    descripcion: 'Desde hace una semana. No duele.',
    centro: 'CENTRO DE SALUD ORVALDE CENTRO',
    tipoImagen: i + 1,
    fechaImagen: dia(-6 - i * 20),
    fechaRecibido: dia(-5 - i * 20, 17),
  }));
  return { lista: muestra(paciente, enviadas, 'titulo', 'descripcion', 'centro') };
});

export const propuestaImagenesService: Service = {
  getTiposImagenes: () => TIPOS,
  getTodasMisImagenes: ({ paciente }) => misImagenes(paciente).lista,
  getImagenes: () => ['#8a5a44', '#6d7a52', '#4f6f8f'].map((color, i) => ({ imagen: dibujo(color, [`Fotografía ${i + 1}`], 800, 600 + i * 200) })),

  enviarPropuestaImagenes: ({ body, form, paciente }) => {
    exigir(body, 'titulo', 'descripcion', 'fechaImagen', 'tipoImagen', 'email', 'idioma');
    if (!form?.files.length) throw new Refusal(409, 'Conflicto', { detail: 'No has enviado ninguna imagen.' });
    const mias = misImagenes(paciente);
    const nueva: MiImagen = {
      idImagen: `IMG-${Date.now()}`,
      titulo: body.titulo,
      descripcion: body.descripcion,
      centro: 'CENTRO DE SALUD ORVALDE CENTRO',
      tipoImagen: Number(body.tipoImagen),
      fechaImagen: Number(body.fechaImagen),
      fechaRecibido: Date.now(),
    };
    mias.lista = [nueva, ...mias.lista];
    return null;
  },
};

import type { Faqs, PreguntaFaqs } from '@core/api/formularios/general.records';
import { CredencialAcceso } from '@core/config/app-constants';
import type { TextoIdioma } from '@core/texts/i18n.service';

export interface FaqGrupo {
  titulo: TextoIdioma;
  faqs: Faq[];
}

export interface Faq {
  pregunta: TextoIdioma;
  /** HTML. */
  respuesta: TextoIdioma;
  /** The problem that this question solves, if an address can ask for it. */
  ayuda?: string;
}

/** The text of an element of the questions file, whose reader returns a plain number as a number, and an empty element as a record. */
const texto = (leido: unknown): string => (typeof leido === 'object' ? '' : String(leido ?? ''));

/** The only group for patients who may only book. */
const GRUPO_CITAS = 3;

/** The questions that this patient sees. `{{urlEnv}}` in an answer stands for the address of the deployment. */
export function gruposDe(faqs: Faqs | null, credencial: number, enLaApp: boolean, urlEnv: string): FaqGrupo[] {
  if (!faqs?.FAQS?.Grupo) throw new Error('The questions file holds no questions');
  const conDireccion = (leido: unknown) => texto(leido).replace(/\{\{urlEnv\}\}/gi, () => urlEnv);
  const seVe = ({ ExcluyeCredencial, ExcluyeApp }: PreguntaFaqs) => ExcluyeCredencial !== credencial && !(enLaApp && ExcluyeApp === 1);
  return [faqs.FAQS.Grupo]
    .flat()
    .filter(({ id }) => credencial !== CredencialAcceso.kelnuFechaOEquivalente || id === GRUPO_CITAS)
    .map(({ TituloEs, TituloEu, Pregunta }) => ({
      titulo: { es: texto(TituloEs), eu: texto(TituloEu) },
      faqs: [Pregunta ?? []]
        .flat()
        .filter(seVe)
        .map((pregunta) => ({
          pregunta: { es: texto(pregunta.TituloEs), eu: texto(pregunta.TituloEu) },
          respuesta: { es: conDireccion(pregunta.RespuestaEs), eu: conDireccion(pregunta.RespuestaEu) },
          ayuda: pregunta.Ayuda,
        })),
    }));
}

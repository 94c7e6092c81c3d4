/*
 * Holds the content of the tour as data, together with small builders that each turn a Spanish
 * text into a piece of a card's HTML. Nothing is translated while the module loads: a builder
 * returns a function that waits for a translator. TourComponent later calls each block with its
 * own translate function, joins the results into the card's content, and combines them with the
 * side and offset given here. A card's place in the array is its identity, because index 0 becomes
 * step 1 with the anchor `step1`. Inserting, removing or moving a card therefore renumbers all
 * those after it.
 */
import { translationMarker as t } from '@core/texts/translation-marker';
import type { TourStep } from './guia/tour.service';

/** A part of a card's HTML. `extraer` translates its texts. */
type Bloque = (extraer: (texto: string) => string) => string;

/**
 * One card before translation. It carries no number of its own: `inicializar` in TourComponent
 * derives both the step id and the anchor from the index, so the card at index 4 gets the id `5`
 * and the anchor `step5`. The scenes of the tour refer to the same numbers in `pasos` and `paso`,
 * so they have to move along when the order of the cards changes.
 */
interface Paso {
  /**
   * The Spanish text, which is also the key for its translation. It is a plain string and not a
   * block, so TourComponent translates it directly and no paragraph is put around it. The title of
   * card 28 has no marker around it, yet it goes through the same translate call as the others.
   */
  titulo: string;
  /**
   * The side on which the card is placed, for every window size unless `enTablet` is given. The
   * type is taken from TourStep, so a side that the guide does not accept fails to compile. The
   * first and the last card use `after-top` and `after-bottom`; the cards between them use plain
   * sides.
   */
  lado: TourStep['placement'];
  /**
   * Replaces `lado` while the breakpoint service reports a tablet. If it is left out, `lado` is
   * its default when the steps are built. Card 5 thus goes from `right` to `bottom` on a tablet,
   * while card 2 stays at `bottom` everywhere. The choice reads a signal inside an effect, so the
   * steps are initialized again when the window changes between the two.
   */
  enTablet?: TourStep['placement'];
  /**
   * Becomes 0 when left out, as in the first and the last card, so writing 0 or nothing gives the
   * same step. The one value serves both sides: card 14 keeps its 50 whether it is placed at
   * `bottom` or, on a tablet, at `left`. Check both placements when changing it on a card that has
   * `enTablet`.
   */
  offset?: number;
  /**
   * The body of the card, from top to bottom. The blocks are rendered in this order and joined
   * with nothing between them, so any separation has to come from their own elements and styles.
   */
  bloques: Bloque[];
}

/**
 * Takes its arguments in three stages, at three different times. The class is given once per
 * builder below, the text while PASOS is being built, and the translator when TourComponent
 * computes the texts. For example, `info` applied to a text and then to a translator gives a p
 * element of class `popover-info` around the translated text. The text goes in as HTML and is not
 * escaped, because many texts carry strong, span or br elements. A literal angle bracket or
 * ampersand in a text or its translation must therefore be written as an HTML entity.
 */
const bloque =
  (clase: string) =>
  (texto: string): Bloque =>
  (extraer) =>
    `<p class="${clase}">${extraer(texto)}</p>`;

/**
 * A heading inside the body of a card, used by the last card alone. It is not the same as the
 * property `titulo` of a card, which is a plain string outside the body.
 */
const titulo = bloque('popover-titulo');
/**
 * The paragraphs of the welcome and the farewell, which are the first and the last card. The cards
 * that explain a page use the other builders.
 */
const info = bloque('popover-info');
/**
 * The usual opening paragraph of a card that explains a page. It often introduces a `lista` or
 * comes before a `resaltado`.
 */
const parrafo = bloque('popover-parrafo');
/**
 * Body text for cards that are mostly made of several paragraphs of equal weight, such as 13, 18
 * and 22. In `bloque`, `llano` and `lista`, the name `texto` means a string parameter that hides
 * this builder, so it cannot be called from inside them.
 */
const texto = bloque('popover-texto');
/**
 * The closing line that announces the next section of the tour. It names the section of the card
 * that follows: card 4 announces the reports, and card 5 shows them. When sections change places,
 * the announcement on the card before each of them has to change too. Cards 13 and 14 make the
 * same kind of announcement with `leyenda`.
 */
const resaltado = bloque('popover-resaltado');
/**
 * Two classes in one string, since the string goes into the class attribute as it stands; the
 * second one adds the icon. Cards 13 and 14 use it to announce the next section, and card 15 to
 * say who can use that section.
 */
const leyenda = bloque('popover-leyenda icon-info-circled');
/**
 * Translates the text and puts no element around it. Cards 5 and 16 use it as their single block.
 * Because blocks are joined without a separator, two of these in a row would run together into one
 * line of text.
 */
const llano =
  (texto: string): Bloque =>
  (extraer) =>
    extraer(texto);
/**
 * Translates item by item, so every item needs its own entry in the dictionary and the list as a
 * whole has none. The two texts of card 2 become one ul with two li elements. The items are joined
 * with an empty string because an array put straight into the template would show commas between
 * them.
 */
const lista =
  (...textos: string[]): Bloque =>
  (extraer) =>
    `<ul class="popover-lista">${textos.map((texto) => `<li>${extraer(texto)}</li>`).join('')}</ul>`;
/**
 * Already a finished block, so card 1 lists it without calling it, unlike the results of the
 * builders above. It ignores the translator because it has no text: the empty `alt` tells screen
 * readers to pass over the picture as decoration. The fixed width and height let the browser
 * reserve the space before the picture has loaded, so the card does not change size after it has
 * been placed.
 */
const medico: Bloque = () => '<img class="popover-imagen" src="./images/tour/tour_medico_inicio.svg" alt="" width="120" height="121">';

/** The cards, starting with step 1. `tools/tour/guion.ts` says, under the same number, what each card points at. */
export const PASOS: readonly Paso[] = [
  // 1
  {
    titulo: t('Visita Guiada'),
    lado: 'after-top',
    bloques: [
      medico,
      info(
        t(
          'Te damos la bienvenida a tu <span class="popover-resaltado">Velmora,</span> desde la que podrás acceder a los informes de Atención Especializada que consten en tu historia clínica.',
        ),
      ),
      info(t('<strong>En las imágenes verás datos inventados, no los tuyos.</strong>')),
      info(
        t(
          'Aquí encontrarás informes médicos y de enfermería, avisos de tus próximas citas, tu cartilla de vacunación, información sobre la medicación que tomas y los consejos de vida saludable que te han dado en la consulta.',
        ),
      ),
      info(
        t(
          'Velmora es también la nueva puerta de entrada a los servicios en línea, como pedir cita en tu centro de salud o consultar tu lugar en las listas de espera. Además, te enlaza con consejos de autocuidado y con los buscadores de centros sanitarios y de farmacias de guardia.',
        ),
      ),
      info(
        t(
          'Su contenido crece con la información digital de los centros que te atienden y con lo que tú añades. Queremos que mejore con el tiempo. Envíanos tu opinión desde <span class="popover-resaltado">Inicio » Encuesta</span>.',
        ),
      ),
    ],
  },
  // 2
  {
    titulo: t('Hoy'),
    lado: 'bottom',
    offset: 130,
    bloques: [
      parrafo(t('Aquí encontrarás <strong>la información más importante para el día actual:</strong>')),
      lista(t('Citas'), t('Acciones pendientes de realizar')),
    ],
  },
  // 3
  {
    titulo: t('Notificaciones y usuario'),
    lado: 'bottom',
    offset: 0,
    bloques: [
      parrafo(t('Podrás ver en todo momento:')),
      lista(
        t('<strong>Notificaciones</strong> de actividad.'),
        t('<strong>Mensajes</strong> de personal médico.'),
        t('<strong>Configurar tu perfil de usuario.</strong>'),
      ),
    ],
  },
  // 4
  {
    titulo: t('Acceso directo'),
    lado: 'top',
    offset: 330,
    bloques: [
      parrafo(t('Además del menú principal, en la página de inicio cuentas con <strong>acceso directo a cualquier sección</strong> de la Velmora.')),
      resaltado(t('Vamos a ver la sección: <br>Información clínica » Informes')),
    ],
  },
  // 5
  {
    titulo: t('Informes y pruebas complementarias'),
    lado: 'right',
    enTablet: 'bottom',
    offset: 0,
    bloques: [
      llano(
        t(
          'Puedes descargarte en PDF los últimos infomes clínicos, analíticas y pruebas complementarias disponibles, y realizar <strong>búsquedas por servicio/especialidad, prueba y centro de salud.</strong>',
        ),
      ),
    ],
  },
  // 6
  {
    titulo: t('Solicitar informe'),
    lado: 'bottom',
    enTablet: 'left',
    offset: 100,
    bloques: [parrafo(t('Puedes solicitar una copia de un informe de un centro hospitalario.'))],
  },
  // 7
  {
    titulo: t('Subir informe'),
    lado: 'bottom',
    offset: 100,
    bloques: [
      parrafo(t('Puedes subir un informe externo al SOS-K que será validado por tu médico de Atención primaria.')),
      resaltado(t('Vamos a ver la sección: <br>Información clínica » Tratamientos')),
    ],
  },
  // 8
  {
    titulo: t('Tratamientos'),
    lado: 'bottom',
    offset: 0,
    bloques: [
      parrafo(t('Esta sección está divida en dos apartados:')),
      lista(t('<strong>Medicación</strong>'), t('<strong>Estilos de vida</strong> saludable')),
    ],
  },
  // 9
  {
    titulo: t('Tratamientos'),
    lado: 'bottom',
    offset: 0,
    bloques: [
      parrafo(t('En el apartado medicacíon:')),
      lista(
        t('Podrás ver los <strong>medicamentos prescritos</strong> con de la dósis que debes tomar a lo largo del día'),
        t('Comprobar a partir de qué fecha puedes recoger los envases en la <strong>farmacia</strong>'),
        t('Consultar el <strong>historial</strong> completo de medicación'),
      ),
    ],
  },
  // 10
  {
    titulo: t('Estilos de vida'),
    lado: 'top',
    offset: 300,
    bloques: [
      parrafo(
        t(
          'Se enumeran las <strong>actividades</strong> que te ha indicado el doctor que debes realizar para llevar <strong>un estilo de vida saludable.</strong>',
        ),
      ),
      resaltado(t('Vamos a ver ahora la sección:<br>Información clínica » Control de Coagulación')),
    ],
  },
  // 11
  {
    titulo: t('Control de coagulación'),
    lado: 'top',
    offset: 260,
    bloques: [
      parrafo(t('Aquí podrás ver el control del tratamiento anticoagulante que estás tomando y ver los últimos controles que has realizado.')),
      resaltado(t('Vamos a ver ahora la sección:<br>Información clínica » Cartilla de vacunación')),
    ],
  },
  // 12
  {
    titulo: t('Cartilla de vacunación'),
    lado: 'top',
    offset: 220,
    bloques: [
      parrafo(t('Conoce cuando tienes que vacunarte y consulta el historial de vacunas ya recibidas.')),
      resaltado(t('Vamos a ver la sección: Voluntades Anticipadas')),
    ],
  },
  // 13
  {
    titulo: t('Voluntades Anticipadas'),
    lado: 'top',
    offset: 265,
    bloques: [
      texto(t('Podrás ver tu <strong>Documento personal de voluntades anticipadas</strong> (DVA) o el de algún representado.')),
      texto(t('En el caso de querer modificarlo podrás hacerlo a través del enlace <strong>Modificar</strong>')),
      leyenda(t('Vamos a ver la sección: Datos básicos de embarazo')),
    ],
  },
  // 14
  {
    titulo: t('Datos básicos de embarazo'),
    lado: 'bottom',
    enTablet: 'left',
    offset: 50,
    bloques: [
      texto(t('Consulta la información clínica relacionada con tus embarazos.')),
      texto(t('Podrás ver la información prenatal relacionada con el control y seguimiento de los mismos.')),
      leyenda(t('Vamos a ver la sección: Automediciones')),
    ],
  },
  // 15
  {
    titulo: t('Introducir mediciones'),
    lado: 'bottom',
    enTablet: 'left',
    offset: 120,
    bloques: [
      texto(t('Completa en cualquier momento las mediciones para el día actual.')),
      texto(t('Dependiendo de las instrucciones del médico, <strong>tendrás que tomar una o varias mediciones al día.</strong>')),
      leyenda(t('Este apartado solo está operativo para determinadas personas previa autorización del personal sanitario que le atiende.')),
    ],
  },
  // 16
  {
    titulo: t('Monitorización'),
    lado: 'bottom',
    offset: 0,
    bloques: [
      llano(
        t(
          'Aquí puedes ver el resumen para el día actual de los <strong>parámetros de salud sobre los que se está haciendo seguimiento</strong> y avisos en caso de que alguno de ellos esté alterado.',
        ),
      ),
    ],
  },
  // 17
  {
    titulo: t('Días anteriores'),
    lado: 'top',
    offset: 250,
    bloques: [
      parrafo(
        t(
          'Puedes ver tu evolución a lo largo del tiempo, <strong>añadir una medición con fecha de un día anterior o editarla en caso de que necesite corrección</strong>',
        ),
      ),
      resaltado(t('Vamos a ver la sección: Citas')),
    ],
  },
  // 18
  {
    titulo: t('Citas'),
    lado: 'right',
    enTablet: 'bottom',
    offset: 0,
    bloques: [
      texto(t('Recuerda cuando tienes que ir al médico.')),
      texto(t('<strong>Puedes anular algunas citas.</strong> En caso de no poder anularse te informaremos de las razones.')),
      texto(
        t(
          'También puedes ver una copia de las <strong>cartas de citación</strong> para las citas pendientes de atención especializada una semana antes de la cita.',
        ),
      ),
      texto(
        t(
          'Ahora podrás <strong>buscar las citas de los 2 últimos años</strong> a las que acudiste tanto de Atención Primaria como de Atención Especializada.',
        ),
      ),
    ],
  },
  // 19
  {
    titulo: t('Calendario de Citas'),
    lado: 'top',
    offset: 230,
    bloques: [
      texto(
        t(
          'Para mayor claridad cuenta con un calendario donde puedes consultar las citas y exportarlas a tu calendario personal de Outlook, Google o Apple.',
        ),
      ),
    ],
  },
  // 20
  {
    titulo: t('Pedir cita'),
    lado: 'left',
    offset: 30,
    bloques: [parrafo(t('<strong>Cita previa</strong> está incluido ahora en Velmora.')), resaltado(t('Vamos a ver la sección: Cita Previa'))],
  },
  // 21
  {
    titulo: t('Motivo de la cita'),
    lado: 'right',
    enTablet: 'bottom',
    offset: 200,
    bloques: [parrafo(t('Deberás seleccionar un motivo de la cita y el tipo de profesional que te va a atender.'))],
  },
  // 22
  {
    titulo: t('Fecha propuesta'),
    lado: 'right',
    enTablet: 'bottom',
    offset: 235,
    bloques: [
      texto(t('Se te sugerirán las fechas disponibles más próximas a tu necesidad.')),
      texto(t('Aunque tienes la opción de elegir fecha y hora directamente en un calendario.')),
    ],
  },
  // 23
  {
    titulo: t('Elección de fecha en calendario'),
    lado: 'right',
    enTablet: 'bottom',
    offset: 200,
    bloques: [texto(t('Podrás seleccionar una fecha en el calendario.'))],
  },
  // 24
  {
    titulo: t('Reserva de cita'),
    lado: 'right',
    enTablet: 'bottom',
    offset: 200,
    bloques: [
      parrafo(
        t(
          'Al finalizar verás los datos de la cita reservada. Podrás enviar un recordatorio por email, imprimir un resguardo y ver en un mapa el centro al que debes acudir.',
        ),
      ),
      resaltado(t('Vamos a ver la sección: Datos de usuario')),
    ],
  },
  // 25
  {
    titulo: t('Datos de usuario'),
    lado: 'top',
    offset: 215,
    bloques: [
      parrafo(t('Podrás ver y solicitar la modificación de tus <strong>datos de identificación y de citación.</strong>')),
      resaltado(t('Vamos a ver la sección: Ayudas al pago de medicamentos')),
    ],
  },
  // 26
  {
    titulo: t('Ayudas al pago de medicamentos'),
    lado: 'right',
    offset: 0,
    bloques: [parrafo(t('Puedes ver la lista de solicitudes que has realizado para las ayudas para la adquisición de medicamentos.'))],
  },
  // 27
  {
    titulo: t('Solicitar de ayudas'),
    lado: 'bottom',
    offset: 100,
    bloques: [
      parrafo(t('Puedes solicitar la ayuda a través de un formulario mediante el botón de Tramitar ayuda.')),
      resaltado(t('Vamos a ver la sección: Coronavirus')),
    ],
  },
  // 28
  {
    titulo: 'COVID-19',
    lado: 'right',
    offset: 0,
    bloques: [parrafo(t('Podrás ver los últimos resultados de las pruebas PCR, test rápidos de antígenos, elisa, etc.'))],
  },
  // 29
  {
    titulo: t('Recomendaciones generales'),
    lado: 'bottom',
    offset: 100,
    bloques: [parrafo(t('Podrás ver y descargarte las recomendaciones generales para el aislamiento y la cuarentena por COVID-19'))],
  },
  // 30
  {
    titulo: t('Visita Guiada'),
    lado: 'after-bottom',
    bloques: [
      titulo(t('Cuídate con tu <span class="popover-resaltado">Velmora.</span>')),
      info(t('Ya has visto todo lo que puedes hacer por tu salud por medio de esta aplicación.')),
      info(t('Si tienes cualquier duda o sugerencia, contáctanos.')),
    ],
  },
];

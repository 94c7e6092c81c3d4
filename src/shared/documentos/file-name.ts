/** File names for documents whose page gives none. The address contains the key: a server operation, or the document's own name. */
const NOMBRES: Readonly<Record<string, string>> = {
  getDocumentoAsistencia: 'AsistenciaCita',
  getDocumentoCartaCitacion: 'CartaCitacion',
  getDocumentoVoluntades: 'VoluntadesAnticipadas',
  getDocumentoResguardoSolicitud: 'SolicitudCopago',
  getInformeEmbarazo: 'InformeEmbarazo',
  ConsentimientoInformadoMenores: 'ConsentimientoInformadoMenores',
};

/** The name under which a document is saved. The time makes it unique, and every file system accepts it. */
export function getFileName(address: string, name = '', ahora = Date.now()): string {
  const last = address.slice(address.lastIndexOf('/') + 1);
  const operacion = Object.keys(NOMBRES).find((nombre) => last.includes(nombre));
  const base = name.trim() || (last.includes('.pdf') ? last : operacion ? NOMBRES[operacion] : 'Informe');
  // Names hold at most 255 bytes, and an accented letter takes two.
  return `${base.replace(/[\\/:*?"<>|\p{Cc}]+/gu, '-').slice(0, 100)}_${ahora}.pdf`;
}

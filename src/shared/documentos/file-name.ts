/** What a document is called by the operation that makes it, or by its own name in the address, when its page gives it none. */
const NOMBRES: Readonly<Record<string, string>> = {
  getDocumentoAsistencia: 'AsistenciaCita',
  getDocumentoCartaCitacion: 'CartaCitacion',
  getDocumentoVoluntades: 'VoluntadesAnticipadas',
  getDocumentoResguardoSolicitud: 'SolicitudCopago',
  getInformeEmbarazo: 'InformeEmbarazo',
  ConsentimientoInformadoMenores: 'ConsentimientoInformadoMenores',
};

/** The name under which a document is saved: unique by its time, and one that every file system takes. */
export function getFileName(address: string, name = '', ahora = Date.now()): string {
  const last = address.slice(address.lastIndexOf('/') + 1);
  const operacion = Object.keys(NOMBRES).find((nombre) => last.includes(nombre));
  const base = name.trim() || (last.includes('.pdf') ? last : operacion ? NOMBRES[operacion] : 'Informe');
  // Names hold at most 255 bytes, and an accented letter takes two.
  return `${base.replace(/[\\/:*?"<>|\p{Cc}]+/gu, '-').slice(0, 100)}_${ahora}.pdf`;
}

/** Milliseconds after which a request is given up: while no byte is sent, and while no answer comes after the last byte. */
const [SIN_AVANCE, SIN_RESPUESTA] = [120_000, 300_000];

export interface RespuestaSubida {
  /** 0 when no answer of the service came. */
  status: number;
  statusText: string;
  response: string;
}

/** Sends a form with files. `XMLHttpRequest` is used because only it reports how much has been sent. */
export function multipartPost(url: string, token: string | null, form: FormData, alAvanzar: (porcentaje: number) => void): Promise<RespuestaSubida> {
  return new Promise((resolve) => {
    const request = new XMLHttpRequest();
    let limite: ReturnType<typeof setTimeout>;
    const esperar = (tiempo: number) => {
      clearTimeout(limite);
      limite = setTimeout(() => request.abort(), tiempo);
    };
    request.upload.onprogress = ({ loaded, total }) => {
      esperar(loaded < total ? SIN_AVANCE : SIN_RESPUESTA);
      if (total) alAvanzar(Math.round((loaded / total) * 100));
    };
    request.onloadend = () => {
      clearTimeout(limite);
      // A firewall or a maintenance page may answer in the service's place. Then the files have not arrived.
      const isPage = request.status === 200 && /^\s*<(!|html)/i.test(request.responseText);
      resolve({ status: isPage ? 0 : request.status, statusText: request.statusText, response: request.responseText });
    };
    request.open('POST', url);
    request.withCredentials = true;
    request.setRequestHeader('Authorization', `Bearer ${token}`);
    esperar(SIN_AVANCE);
    request.send(form);
  });
}

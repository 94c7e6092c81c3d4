/** Without a byte sent for so long, or without an answer so long after the last one, nobody waits any more. */
const [SIN_AVANCE, SIN_RESPUESTA] = [120_000, 300_000];

export interface RespuestaSubida {
  /** 0 when no answer came. */
  status: number;
  statusText: string;
  response: string;
}

/** One POST of a form with files. Only this old kind of request tells how much of it has left the device. */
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
      resolve({ status: request.status, statusText: request.statusText, response: request.responseText });
    };
    request.open('POST', url);
    request.withCredentials = true;
    request.setRequestHeader('Authorization', `Bearer ${token}`);
    esperar(SIN_AVANCE);
    request.send(form);
  });
}

import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Parts that need only classes, and no code. */
@Component({
  template: `
    <h1>Piezas</h1>
    <p>
      Un párrafo de una página no pasa de lo que se lee bien en una línea, por ancha que sea la ventana de quien lo lee, con
      <a href="#">un enlace</a>.
    </p>
    @for (clase of ['', 'aviso--exito', 'aviso--atencion', 'aviso--error']; track clase) {
      <p class="aviso" [class]="clase">.aviso {{ clase }}</p>
    }
    <section class="tarjeta">
      <h2 class="tarjeta__titulo">.tarjeta</h2>
      <dl class="datos">
        @for (dato of ['Centro', 'Profesional', 'Fecha']; track dato) {
          <div>
            <dt>{{ dato }}</dt>
            <dd>.datos</dd>
          </div>
        }
      </dl>
      <ul class="lista">
        @for (clase of ['', 'etiqueta--exito', 'etiqueta--atencion', 'etiqueta--error']; track clase) {
          <li class="lista__fila">
            <div class="lista__datos">
              <p class="lista__titulo">.lista__titulo</p>
              <p class="lista__detalle">.lista__detalle</p>
            </div>
            <span class="etiqueta" [class]="clase">.etiqueta {{ clase }}</span>
          </li>
        }
      </ul>
      <p class="acciones">
        <button type="button" class="btn btn-link">.btn-link</button>
        <button type="button" class="btn btn-outline-primary icon-download">.btn-outline-primary</button>
        <button type="button" class="btn btn-danger">.btn-danger</button>
        <button type="button" class="btn btn-default">.btn-default</button>
      </p>
    </section>
    <div class="tabla">
      <table class="table">
        <thead>
          <tr>
            <th scope="col">Medicamento</th>
            <th scope="col">Pauta</th>
            <th scope="col">Hasta</th>
          </tr>
        </thead>
        <tbody>
          @for (hasta of ['12/03/2027', '01/09/2027']; track hasta) {
            <tr>
              <td>.tabla</td>
              <td>1 cada 8 horas</td>
              <td>{{ hasta }}</td>
            </tr>
          }
        </tbody>
      </table>
    </div>
    <section class="tarjeta">
      <h2 class="tarjeta__titulo">.campos</h2>
      <div class="campos">
        <div class="campo">
          <label class="form-label obligatorio" for="nombre">Nombre</label>
          <input id="nombre" class="form-control" aria-describedby="nombre-ayuda" />
          <div id="nombre-ayuda" class="campo__ayuda">.campo__ayuda</div>
        </div>
        <div class="campo">
          <label class="form-label" for="provincia">Provincia</label>
          <select id="provincia" class="form-select is-invalid" aria-describedby="provincia-error"></select>
          <p id="provincia-error" class="campo__error">.campo__error</p>
        </div>
      </div>
    </section>
    <p class="vacio icon-calendar">.vacio</p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PiezasMuestra {}

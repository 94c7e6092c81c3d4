/* The first thing that a patient sees while the app loads: its name, in their language. If the app does not load, this script tells them so. */
(function () {
  var banner = document.getElementById('loading');
  var nombre = document.getElementById('loadingAppName');
  var accediendo = document.getElementById('loadingAccediendo');
  var diccionario = document.currentScript.dataset.diccionario;

  var euskera;

  function escribir(idioma) {
    euskera =
      String(idioma || '')
        .replace(/^"/, '')
        .slice(0, 2) === 'eu';
    document.documentElement.lang = euskera ? 'eu' : 'es';
    nombre.textContent = 'Velmora';
    accediendo.textContent = euskera ? 'Sartzen' : 'Accediendo';
    /* The app waits for its Basque texts, and would request them only once it runs, so they load from here. The build adds the file's name. */
    if (euskera && diccionario) {
      document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href: diccionario, fetchPriority: 'low' }));
    }
  }

  function guardado() {
    try {
      return localStorage.getItem('language') || sessionStorage.getItem('language');
    } catch {
      return null;
    }
  }

  /* Handles a script that does not load or cannot run, and every uncaught error. Once the app shows something, it reports its failures itself. */
  function contarFallo(event) {
    var grave = event.target === window ? event.error || event.reason : event.target.type === 'module';
    var arrancada = banner.style.display && document.querySelector('app-root').childElementCount;
    if (!grave || arrancada || document.getElementById('loadingFallo')) return;
    accediendo.parentElement.insertAdjacentHTML(
      'beforebegin',
      euskera
        ? '<div id="loadingFallo"><p>Ezin izan da aplikazioa abiarazi. Egiaztatu konexioa duzula eta nabigatzailea eguneratuta dagoela eta cookieak onartzen dituela, eta kargatu berriro orria.</p><button class="btn">Kargatu berriro</button></div>'
        : '<div id="loadingFallo"><p>No se ha podido iniciar la aplicación. Comprueba que tienes conexión y que tu navegador está actualizado y admite cookies, y vuelve a cargar la página.</p><button class="btn">Volver a cargar</button></div>',
    );
    document.querySelector('#loadingFallo button').onclick = function () {
      location.reload();
    };
    banner.style.display = '';
  }

  addEventListener('error', contarFallo, true);
  addEventListener('unhandledrejection', contarFallo);

  var idioma = guardado();
  escribir(idioma || (navigator.languages && navigator.languages[0]) || navigator.language);

  /* A new tab has no copy of the stored language yet, so this reads the language from the database. It never creates the database. */
  function preguntarBase() {
    var peticion = indexedDB.open('VLM');
    peticion.onupgradeneeded = function () {
      peticion.transaction.abort();
    };
    peticion.onerror = function (event) {
      event.preventDefault();
    };
    peticion.onsuccess = function () {
      var base = peticion.result;
      if (base.objectStoreNames.contains('keyvaluepairs')) {
        var lectura = base.transaction('keyvaluepairs').objectStore('keyvaluepairs').get('language');
        lectura.onsuccess = function () {
          if (lectura.result) escribir(lectura.result);
        };
      }
      base.close();
    };
  }

  try {
    if (!idioma) preguntarBase();
  } catch {
    /* The app also starts without the stored language. */
  }

  if (window.g_VLM && window.g_VLM.appPublic) banner.style.display = 'none';
})();

/* The first thing a patient sees: who is starting, in the patient's language, before the app itself is here. */
(function () {
  var nombre = document.getElementById('loadingAppName');
  var accediendo = document.getElementById('loadingAccediendo');
  var diccionario = document.currentScript.dataset.diccionario;

  function escribir(idioma) {
    var euskera =
      String(idioma || '')
        .replace(/^"/, '')
        .slice(0, 2) === 'eu';
    document.documentElement.lang = euskera ? 'eu' : 'es';
    nombre.textContent = 'Velmora';
    accediendo.textContent = euskera ? 'Sartzen' : 'Accediendo';
    /* The app will wait for its Basque, and would ask for it only once it runs. The build writes the file's name into the page. */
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

  var idioma = guardado();
  escribir(idioma || (navigator.languages && navigator.languages[0]) || navigator.language);

  /* A new tab has no copy of the stored language yet, so the database is asked; it is never created here. */
  if (!idioma && window.indexedDB) {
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

  if (window.g_VLM && window.g_VLM.appPublic) document.getElementById('loading').style.display = 'none';
})();

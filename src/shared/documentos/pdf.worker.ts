/** The part of the renderer that reads documents. It runs in its own thread, so a long report never freezes the page. */
import 'pdfjs-dist/legacy/build/pdf.worker.min.mjs';

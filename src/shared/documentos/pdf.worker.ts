/** The part of the renderer that reads documents, in a thread of its own: a long report never freezes the page. */
import 'pdfjs-dist/legacy/build/pdf.worker.min.mjs';

/** A small map of a centre's surroundings, as the page of an outside map service would show it. */
export function mapa(centro: string, euskera: boolean): string {
  const codigo = centro.replace(/[^\w-]/g, '');
  const giro = [...codigo].reduce((suma, letra) => suma + letra.charCodeAt(0), 0) % 40;
  const titulo = euskera ? `${codigo} zentroaren kokapena` : `Situación del centro ${codigo}`;
  return `<!doctype html><html lang="${euskera ? 'eu' : 'es'}"><meta charset="utf-8"><title>${titulo}</title>
<style>body{margin:0;font:14px sans-serif}#mapa{height:calc(100vh - 2rem)}svg{display:block;width:100%;height:100%;background:#e8efe4;print-color-adjust:exact}p{margin:0;padding:.4rem .6rem}</style>
<div id="ccontainer" class="tc-printable"><p>${titulo}</p></div><div id="mapa">
<svg viewBox="0 0 400 240" preserveAspectRatio="xMidYMid slice" role="img" aria-label="${titulo}">
<path d="M-20 ${170 + giro}C90 ${120 + giro} 240 ${230 - giro} 420 ${140 + giro}" stroke="#9cc7e0" stroke-width="26" fill="none"/>
<g stroke="#fff" stroke-width="12" transform="rotate(${giro - 20} 200 120)"><path d="M-60 70H460M-60 150H460M90-80V320M210-80V320M320-80V320"/></g>
<path d="M200 132c-16-24-22-32-22-44a22 22 0 0 1 44 0c0 12-6 20-22 44z" fill="#b3261e"/><circle cx="200" cy="88" r="8" fill="#fff"/>
</svg></div></html>`;
}

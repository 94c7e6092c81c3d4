// styles.scss imports parts of Bootstrap with variants that no page uses, and every patient would wait for them. To use one of
// these classes, take it off the list: the build fails when a source uses a class that is on it. The builder finds this file
// through .postcssrc.json.
const { readdirSync, readFileSync } = require('node:fs');
const { join } = require('node:path');

const UNUSED = [
  'btn-(sm|lg|check|group-sm|group-lg|close-white|outline-default|outline-info)',
  'caption-top',
  'col-form-label.*',
  'dropdown-toggle',
  'form-(floating|switch|check-reverse|check-inline|control-plaintext|control-color|(control|select)-(sm|lg))',
  'has-validation',
  'input-group(-(text|sm|lg))?',
  '(in)?valid-(tooltip|feedback)',
  'nav-(underline|fill|justified)',
  'pagination-(sm|lg)',
  'progress-(stacked|bar-striped|bar-animated)',
  'tab-(content|pane)',
  'table-(sm|group-divider|bordered|borderless|striped.*|active|hover|responsive.*)',
  'visually-hidden-focusable',
  'was-validated',
];
const unused = new RegExp(`^\\.(${UNUSED.join('|')})$`);

/** A class inside brackets, as in `:not(.btn-check)`, is not needed for a rule to match. */
const neverMatches = (selector) => (selector.replace(/\(.*\)/, '').match(/\.[\w-]+/g) ?? []).some((name) => unused.test(name));

module.exports = () => ({
  postcssPlugin: 'trim-bootstrap',
  OnceExit(sheet) {
    sheet.walkRules((rule) => {
      const kept = rule.selectors.filter((selector) => !neverMatches(selector));
      if (kept.length) rule.selectors = kept;
      else rule.remove();
    });
  },
});
module.exports.postcss = true;

/** `node tools/trim-bootstrap.cjs`: fails when a source uses a class that is taken away. */
if (require.main === module) {
  const missed = new RegExp(`(?<![\\w-])(${UNUSED.join('|')})(?![\\w-])`, 'g');
  const src = join(__dirname, '../src');
  for (const name of readdirSync(src, { recursive: true }).filter((file) => /\.(ts|html|scss)$/.test(file))) {
    for (const [used] of readFileSync(join(src, name), 'utf8').matchAll(missed)) {
      console.error(`src/${name} uses "${used}", which has no style: take it off the list in tools/trim-bootstrap.cjs`);
      process.exitCode = 1;
    }
  }
}

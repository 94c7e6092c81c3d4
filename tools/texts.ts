/*
 * Collects the app's Spanish texts and their Basque translations by parsing the sources under
 * `src` of the working directory, without running the app. Texts come from marker calls in
 * TypeScript and from templates, whether in HTML files or inline. The templates are gathered first
 * and then walked one by one by a visitor that adds to the same two lists as the marker calls.
 * Dictionaries are read separately, from the `.eu.ts` files. A text is listed once per place, so
 * duplicates are normal.
 */
import {
  ASTWithSource,
  BindingPipe,
  LiteralPrimitive,
  parseTemplate,
  RecursiveAstVisitor,
  TmplAstBoundAttribute,
  TmplAstBoundText,
  TmplAstElement,
  TmplAstRecursiveVisitor,
  TmplAstText,
  tmplAstVisitAll,
  type AST,
} from '@angular/compiler';
import { readdirSync, readFileSync } from 'node:fs';
import ts from 'typescript';

/** A Spanish text of the app, and where it stands. */
export interface Found {
  text: string;
  where: string;
}

/** Names that are the same in every language. */
const NAMES = /^(Velmora|KELNU|QR|TIS|COVID-19|ELISA|SMS|PDF|DNI|NIE|HEMVA):?$/;
const SHOWN_ATTRIBUTES = ['aria-label', 'title', 'placeholder', 'alt'];
/**
 * Two letters in a row make a word, so "12 €" or "A1" needs no translation. A name is exempt only
 * when it is the whole text, with or without a colon.
 */
const hasWords = (text: string) => /\p{L}{2}/u.test(text) && !NAMES.test(text);

/** All texts that are marked for translation, and the template texts that are not marked. */
export function findTexts(): { marked: Found[]; unmarked: Found[] } {
  const marked: Found[] = [];
  const unmarked: Found[] = [];
  const templates: { source: string; where: string }[] = [];

  const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .map((path) => `src/${path}`)
    .filter((path) => !path.startsWith('src/muestrario/'));
  for (const where of files.filter((path) => path.endsWith('.html'))) templates.push({ source: readFileSync(where, 'utf8'), where });

  for (const where of files.filter((path) => path.endsWith('.ts') && !/\.(spec|eu)\.ts$/.test(path))) {
    // The last argument sets the parent links, which getText() below needs to reach the source.
    const file = ts.createSourceFile(where, readFileSync(where, 'utf8'), ts.ScriptTarget.Latest, true);
    const visit = (node: ts.Node): void => {
      if (ts.isCallExpression(node) && /^(translationMarker|t)$/.test(node.expression.getText())) {
        for (const text of literals(node.arguments[0])) marked.push({ text, where });
      }
      if (ts.isPropertyAssignment(node) && node.name.getText() === 'template' && ts.isStringLiteralLike(node.initializer)) {
        templates.push({ source: node.initializer.text, where });
      }
      ts.forEachChild(node, visit);
    };
    visit(file);
  }

  for (const { source, where } of templates) {
    if (/index(\.phone)?\.html$/.test(where)) continue;
    tmplAstVisitAll(new Texts(where, marked, unmarked), parseTemplate(source, where, { preserveWhitespaces: false }).nodes);
  }
  return { marked, unmarked };
}

/** The texts an expression can be: a literal, or either side of a choice. */
function literals(node: ts.Expression | undefined): string[] {
  if (!node) return [];
  if (ts.isStringLiteralLike(node)) return [node.text];
  if (ts.isConditionalExpression(node)) return [...literals(node.whenTrue), ...literals(node.whenFalse)];
  if (ts.isBinaryExpression(node)) {
    // A long text split as 'Buenos ' + 'días' is joined to "Buenos días", the key that the
    // dictionary must have. If one side is no literal, the whole is unknown before the app runs
    // and yields nothing.
    const [left, right] = [literals(node.left), literals(node.right)];
    return left.length && right.length ? [left[0] + right[0]] : [];
  }
  return [];
}

class Texts extends TmplAstRecursiveVisitor {
  /**
   * The open elements, innermost last. Only elements are pushed, so a text inside a control-flow
   * block is judged by the element around that block.
   */
  private readonly parents: TmplAstElement[] = [];

  constructor(
    private readonly where: string,
    private readonly marked: Found[],
    private readonly unmarked: Found[],
  ) {
    super();
  }

  override visitElement(element: TmplAstElement): void {
    for (const { name, value } of element.attributes) {
      const plain = SHOWN_ATTRIBUTES.includes(name) && hasWords(value) && !element.attributes.some((attribute) => attribute.name === 'lang');
      if (plain) this.unmarked.push({ text: value, where: this.where });
    }
    this.parents.push(element);
    super.visitElement(element);
    this.parents.pop();
  }

  override visitText({ value }: TmplAstText): void {
    const text = value.trim();
    const parent = this.parents.at(-1);
    const has = (name: string) => parent?.attributes.some((attribute) => attribute.name === name);
    // Under `translate` any text that is not empty counts, even a name such as "QR"; elsewhere a
    // text without words is ignored.
    if (!hasWords(text) && !(text && has('translate'))) return;
    if (has('translate')) this.marked.push({ text, where: this.where });
    else if (!has('lang')) this.unmarked.push({ text, where: this.where });
  }

  override visitBoundText({ value }: TmplAstBoundText): void {
    this.expression(value);
    // An interpolation keeps its fixed parts in `strings`: "Hola {{ name }}!" gives "Hola " and
    // "!", and only "Hola" has words. Attributes of the parent are not consulted here.
    const plain = ((value as ASTWithSource).ast as { strings?: string[] }).strings ?? [];
    for (const text of plain.map((part) => part.trim()).filter(hasWords)) this.unmarked.push({ text, where: this.where });
  }

  override visitBoundAttribute({ value }: TmplAstBoundAttribute): void {
    this.expression(value);
  }

  /**
   * The outer visitor looks for `translate` pipes at any depth; the inner one gathers the literals
   * that such a pipe can receive.
   */
  private expression(ast: AST): void {
    const { marked, where } = this;
    new (class extends RecursiveAstVisitor {
      override visitPipe(pipe: BindingPipe, context: unknown): void {
        if (pipe.name === 'translate') {
          new (class extends RecursiveAstVisitor {
            override visitLiteralPrimitive({ value }: LiteralPrimitive): void {
              if (typeof value === 'string' && hasWords(value)) marked.push({ text: value, where });
            }
            // The condition of a choice is not shown.
            override visitConditional(choice: any, inner: unknown): void {
              this.visit(choice.trueExp, inner);
              this.visit(choice.falseExp, inner);
            }
            /**
             * Literals in comparisons, keys and call arguments are not what the pipe shows, so the
             * walk stops at these.
             */
            override visitBinary(): void {}
            override visitKeyedRead(): void {}
            override visitCall(): void {}
          })().visit(pipe.exp);
        }
        // Goes on into the pipe's input and arguments, where another `translate` may stand.
        super.visitPipe(pipe, context);
      }
    })().visit(ast);
  }
}

/** All translations of the features' dictionaries: each Spanish text, its Basque texts, and where they are. */
export function findTranslations(): Map<string, Map<string, string>> {
  const found = new Map<string, Map<string, string>>();
  for (const path of readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((name) => name.endsWith('.eu.ts'))) {
    const visit = (node: ts.Node): void => {
      if (ts.isPropertyAssignment(node) && ts.isStringLiteralLike(node.initializer)) {
        const es = (node.name as ts.StringLiteral | ts.Identifier).text;
        // Setting a Basque text again only replaces its path, so the size of the inner map is the
        // number of different translations.
        found.set(es, (found.get(es) ?? new Map<string, string>()).set(node.initializer.text, path));
      }
      ts.forEachChild(node, visit);
    };
    visit(ts.createSourceFile(path, readFileSync(`src/${path}`, 'utf8'), ts.ScriptTarget.Latest, true));
  }
  return found;
}

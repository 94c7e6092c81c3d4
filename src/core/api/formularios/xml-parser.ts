/** A decimal number, with blanks around it or not. Blanks alone count as 0. */
const NUMERO = /^\s*([+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?)?\s*$/i;

/** The content of an element: a value, or a record of its attributes and children. */
export type XmlValue = string | number | boolean | null | XmlRecord | XmlValue[];
export interface XmlRecord {
  [name: string]: XmlValue;
}

/** Turns an XML text into plain records: `<r a="1"><p>2</p><p>x</p></r>` gives `{ r: { a: 1, p: [2, 'x'] } }`. */
export class XmlParser {
  /** The record of the root element; null when the input is not XML. */
  parse(xml: string | Document | null): XmlRecord | null {
    const doc = typeof xml === 'string' ? this.convertXMLStringToDoc(xml) : xml;
    if (!this.isXML(doc)) return null;
    const record: XmlRecord = {};
    this.parseNode(record, doc.documentElement);
    return record;
  }

  private convertXMLStringToDoc = (xml: string) => new DOMParser().parseFromString(xml, 'application/xml');

  /** For a broken text, a browser returns a web page, or the part that it could read with a `parsererror` in it. */
  private isXML = (doc: Document | null): doc is Document =>
    !!doc?.documentElement && doc.documentElement.nodeName.toLowerCase() !== 'html' && !doc.querySelector('parsererror');

  private parseNode(parent: XmlRecord, element: Element): void {
    const { childNodes } = element;
    const record = this.parseAttributes(element);
    let value: XmlValue = record;
    if (childNodes.length === 1 && childNodes[0].nodeType === Node.TEXT_NODE) {
      const text = this.parseValue(childNodes[0].nodeValue!);
      value = element.attributes.length ? { ...record, text } : text;
    } else if (childNodes[1]?.nodeType === Node.CDATA_SECTION_NODE) {
      value = childNodes[1].nodeValue;
    } else {
      this.parseChildren(record, element);
    }
    this.addToParent(parent, element.nodeName, value);
  }

  private parseAttributes = (element: Element): XmlRecord =>
    Object.fromEntries([...element.attributes].map(({ name, value }) => [name, this.parseValue(value)]));

  private parseChildren(record: XmlRecord, element: Element): void {
    for (const child of element.children) this.parseNode(record, child);
  }

  /** If a name repeats, its values become a list. */
  private addToParent(parent: XmlRecord, name: string, value: XmlValue): void {
    parent[name] = Object.hasOwn(parent, name) ? [parent[name], value].flat() : value;
  }

  private parseValue(text: string): XmlValue {
    if (/^(true|false)$/i.test(text)) return text.toLowerCase() === 'true';
    if (!NUMERO.test(text)) return text;
    return text === '' ? null : Number(text);
  }
}

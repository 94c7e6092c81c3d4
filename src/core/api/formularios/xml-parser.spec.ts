/*
 * Runs XmlParser over a table of short XML texts and compares each whole result, including the
 * null for input that is not XML.
 */
import { XmlParser } from './xml-parser';

/**
 * Each row holds a name, the XML and the expected record. A blank is a text node and reads as 0,
 * while an empty element has no node and gives {}. CDATA counts only as the second child node,
 * hence the line break before it, and the attribute `k` is then dropped.
 */
const cases: [string, string, unknown][] = [
  ['a number', '<a>12</a>', { a: 12 }],
  ['a number with zeros in front', '<a>0012</a>', { a: 12 }],
  ['a number with a unit', '<a>12 km</a>', { a: '12 km' }],
  ['a number that is not decimal', '<a>0x10</a>', { a: '0x10' }],
  ['a boolean in capital letters', '<a>TRUE</a>', { a: true }],
  ['a blank', '<a> </a>', { a: 0 }],
  ['nothing', '<a></a>', { a: {} }],
  ['an attribute without text', '<a k=""/>', { a: { k: null } }],
  ['an attribute and a text', '<a k="1">x</a>', { a: { k: 1, text: 'x' } }],
  ['an attribute and a child', '<a k="1">\n<b>2</b>\n</a>', { a: { k: 1, b: 2 } }],
  ['text with markup, unchanged', '<a k="1">\n<![CDATA[ <b>12</b> ]]>\n</a>', { a: ' <b>12</b> ' }],
  ['text with markup, without a blank before it', '<a><![CDATA[12]]></a>', { a: {} }],
  ['one child', '<r><p>1</p></r>', { r: { p: 1 } }],
  ['children that repeat', '<r><p>0</p><p>false</p><q>x</q><p>3</p></r>', { r: { p: [0, false, 3], q: 'x' } }],
  ['a comment before the root', '<?xml version="1.0"?><!-- c --><r>1</r>', { r: 1 }],
  ['a web page', '<html><p>1</p></html>', null],
  ['a broken text', '<r><p>1</r>', null],
  ['an empty text', '', null],
];

it.each(cases)('reads %s', (_name, xml, record) => expect(new XmlParser().parse(xml)).toEqual(record));

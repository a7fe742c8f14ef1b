import {Parser} from 'htmlparser2';

const TAGS = new Set(
  `a area article aside b big blockquote br caption center code col colgroup dd del div dl dt em figcaption figure font footer h1 h2
  h3 h4 h5 h6 header hr i img ins li main map mark ol p pre s section small source span strike strong sub sup table tbody td tfoot th thead
  tr u ul video`.split(/\s+/),
);
const ATTRIBUTES = new Set(
  `align alt bgcolor border cellpadding cellspacing color colspan controls coords height href id name poster rowspan shape size src
  start style type usemap valign width`.split(/\s+/),
);
/** Without an end tag. A browser would read "</br>" as a second line break. */
const SINGLE_TAGS = new Set(['area', 'br', 'col', 'hr', 'img', 'source']);
/** What stands inside these isn't part of the text. Any other unknown tag only loses itself. */
const HIDING_TAGS = new Set(['iframe', 'math', 'noscript', 'object', 'script', 'style', 'svg', 'template', 'title']);

const escaped = (text: string) => text.replace(/[&<>"]/g, (mark) => `&#${mark.charCodeAt(0)};`);

/**
 * Writes an HTML text anew, only with tags and attributes that show something: texts, tables, pictures, films and links. Nothing in
 * it can run, load a page or lead to one by itself, however it was hidden.
 */
export const safeHtml = (html: string) => {
  let safe = '';
  /** How many tags are open, from the first that hides its content. */
  let hidden = 0;
  const parser = new Parser({
    onopentag(tag, attributes) {
      if (hidden > 0 || HIDING_TAGS.has(tag)) {
        hidden += 1;
      } else if (TAGS.has(tag)) {
        const kept = Object.entries(attributes).filter(([name]) => ATTRIBUTES.has(name));
        safe += `<${tag}${kept.map(([name, value]) => ` ${name}="${escaped(value)}"`).join('')}>`;
      }
    },
    ontext(text) {
      safe += hidden > 0 ? '' : escaped(text);
    },
    onclosetag(tag) {
      if (hidden > 0) {
        hidden -= 1;
      } else if (TAGS.has(tag) && !SINGLE_TAGS.has(tag)) {
        safe += `</${tag}>`;
      }
    },
  });
  parser.end(html);
  return safe;
};

import {Parser} from 'htmlparser2';

export type HtmlElement = {
  type: 'element';
  tagName: string;
  attributes: {key: string; value: string}[];
  children: HtmlNode[];
};

export type HtmlNode = HtmlElement | {type: 'text' | 'comment'; content: string};

/** The elements and texts of an HTML text. Character references stay as they are written. */
export const xmlToJson = (html: string) => {
  const top: HtmlNode[] = [];
  /** The children of each element that is still open. */
  const open = [top];
  const add = (node: HtmlNode) => open.at(-1)?.push(node);
  const parser = new Parser(
    {
      onopentag(tagName, attributes) {
        const children: HtmlNode[] = [];
        add({
          type: 'element',
          tagName,
          attributes: Object.entries(attributes).map(([key, value]) => ({key, value})),
          children,
        });
        open.push(children);
      },
      onclosetag() {
        open.pop();
      },
      ontext(content) {
        add({type: 'text', content});
      },
      oncomment(content) {
        add({type: 'comment', content});
      },
    },
    {decodeEntities: false},
  );
  parser.end(html);
  return top;
};

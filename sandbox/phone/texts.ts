import type {ViewNode} from './screen';

/** What stays on one line: a Chinese character, a word, or a number. An address can break behind each slash. */
const PIECES = /[\u0100-\uffff]|[^\s/\u0100-\uffff]+\/?|[\s/]/g;

type Piece = {text: string; fontSize: number; width: number};

/** The pieces of a text or a field. A text inside another one inherits the font size. */
const piecesOf = ({props, children}: ViewNode, inherited = 14): Piece[] => {
  const fontSize = props.fontSize ?? inherited;
  const found = String(props.text || props.placeholder || '').match(PIECES) ?? [];
  const own = found.map((text) => {
    // A Chinese character is a square. Of other letters this is the average.
    const letter = text > '\u00ff' ? 1 : 0.55;
    return {text, fontSize, width: text === '\n' ? 0 : text.length * letter * fontSize};
  });
  return [...own, ...children.flatMap((child) => piecesOf(child, fontSize))];
};

export const textOf = (view: ViewNode) =>
  piecesOf(view)
    .map(({text}) => text)
    .join('');

const lineHeightOf = ({props, children}: ViewNode): number =>
  Math.max(props.lineHeight ?? 0, ...children.map(lineHeightOf));

/** About the size that a text or a field takes in a room of this width. */
export const measureText = (view: ViewNode, room = Number.POSITIVE_INFINITY) => {
  const {fontSize = 14, numberOfLines, multiline} = view.props;
  const pieces = piecesOf(view);
  let lines = 1;
  let line = 0;
  let width = 0;
  for (const piece of pieces) {
    // The engine rounds widths a little.
    const isFull = line > 0 && line + piece.width > room + 0.1;
    if (piece.text === '\n' || (isFull && piece.text !== ' ')) {
      lines += 1;
      line = 0;
    }
    line += piece.width;
    width = Math.max(width, line);
  }
  const limit = view.name === 'AndroidTextInput' && !multiline ? 1 : numberOfLines || lines;
  const lineHeight = lineHeightOf(view) || 1.2 * Math.max(fontSize, ...pieces.map((piece) => piece.fontSize));
  return {width: Math.min(width, room), height: lineHeight * Math.min(lines, limit)};
};

/** The width that a text needs at least. A text of up to four letters is the name of a button or a column, and stays whole. */
export const leastWidth = (view: ViewNode) => {
  const widths = piecesOf(view).map(({width}) => width);
  return textOf(view).length > 4 ? Math.max(...widths) : measureText(view).width;
};

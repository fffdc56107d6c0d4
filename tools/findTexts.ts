import { parseSync } from 'vite';
import { textKey } from '../src/localization/translate.ts';

/** A text in the source that the user will read. */
export interface SourceText {
  text: string;
  /** Path and line, as editors open it. */
  place: string;
  /**
   * - key: handed to a translate call, a dialog or a toast, or marked with `textKey`
   * - composed: the same, but put together at run time, each value standing as "1"
   * - raw: shown as it is, in no other language
   */
  kind: 'key' | 'composed' | 'raw';
}

// biome-ignore lint/suspicious/noExplicitAny: the walk reads nodes of every kind
type Node = any;

const CALLS_WITH_ONE_TEXT = new Set([
  't',
  'tp',
  'textKey',
  'translateAppString',
  'translateOptionalZhCN',
  'translateZhCN',
  'setToastMessage',
]);
const SHOWN_ATTRIBUTES = new Set([
  'alt',
  'aria-description',
  'aria-label',
  'detail',
  'error',
  'eyebrow',
  'label',
  'message',
  'placeholder',
  'title',
]);

/** Finds every text written out in a file, wherever the code chooses between some of them. */
export function findTexts(file: string, source: string): SourceText[] {
  const found: SourceText[] = [];

  function add(node: Node, kind: 'key' | 'raw') {
    for (const { text, composed } of textsOf(node)) {
      if (!/\p{L}/u.test(text)) continue;
      const line = source.slice(0, node.start).split('\n').length;
      const composedKey = composed && kind === 'key';
      found.push({ text, place: `${file}:${line}`, kind: composedKey ? 'composed' : kind });
    }
  }

  function visit(node: Node) {
    if (node.type === 'CallExpression') for (const text of textArguments(node)) add(text, 'key');
    if (node.type === 'JSXElement' || node.type === 'JSXFragment')
      for (const child of node.children) add(child.expression ?? child, 'raw');
    if (node.type === 'JSXAttribute' && SHOWN_ATTRIBUTES.has(node.name.name))
      add(node.value, 'raw');
    for (const value of Object.values(node))
      for (const child of Array.isArray(value) ? value : [value])
        if (typeof child?.type === 'string') visit(child);
  }
  visit(parseSync(file, source).program);
  return found;
}

function textArguments({ callee, arguments: values }: Node): Node[] {
  const name = callee.name ?? callee.property?.name;
  const [first, second, third] = values;
  if (name === 'textKey' && second)
    return [{ ...first, value: textKey(first.value, second.value) }];
  if (CALLS_WITH_ONE_TEXT.has(name)) return [first];
  if (name === 'count') return [first, ...properties(second && third, ['zero', 'one', 'other'])];
  if (name !== 'showDialog' && name !== 'queueDialog') return [];
  const buttons = third?.type === 'ArrayExpression' ? third.elements : [];
  return [first, second, ...buttons.flatMap((button: Node) => properties(button, ['text']))];
}

const properties = (node: Node, names: string[]): Node[] =>
  node?.type !== 'ObjectExpression'
    ? []
    : node.properties
        .filter(({ key }: Node) => names.includes(key?.name))
        .map(({ value }: Node) => value);

function textsOf(node: Node): { text: string; composed?: boolean }[] {
  switch (node?.type) {
    case 'Literal':
      return typeof node.value === 'string' ? [{ text: node.value }] : [];
    case 'JSXText':
      return [{ text: node.value.trim() }];
    case 'TemplateLiteral': {
      const text = node.quasis.map(({ value }: Node) => value.cooked).join('1');
      return [{ text, composed: node.expressions.length > 0 }];
    }
    case 'BinaryExpression':
      return textsOf(node.left).flatMap((left) =>
        textsOf(node.right).map((right) => ({
          text: left.text + right.text,
          composed: left.composed || right.composed,
        })),
      );
    case 'ConditionalExpression':
      return [...textsOf(node.consequent), ...textsOf(node.alternate)];
    case 'LogicalExpression':
      return [...textsOf(node.left), ...textsOf(node.right)];
    case 'JSXExpressionContainer':
    case 'ParenthesizedExpression':
    case 'TSAsExpression':
    case 'TSSatisfiesExpression':
    case 'TSNonNullExpression':
      return textsOf(node.expression);
    default:
      return [];
  }
}

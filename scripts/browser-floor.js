// What Chrome 107 or Safari 16 lack and the compiler's `lib` cannot refuse, because the DOM's types have no years.
const STATIC_MEMBERS = ['URL.parse', 'URL.canParse', 'AbortSignal.any', 'Response.json', 'Intl.Segmenter'];
const MEMBERS =
  /^((show|hide|toggle)Popover|checkVisibility|startViewTransition|adoptedStyleSheets|setHTMLUnsafe|moveBefore|userActivation)$/;

const rule = {
  create(context) {
    const refuse = (node, what) => context.report({ node, message: `Chrome 107 or Safari 16 lacks ${what}.` });
    return {
      MemberExpression(node) {
        const name = `${node.object.name}.${node.property.name}`;
        if (STATIC_MEMBERS.includes(name)) refuse(node, name);
        else if (MEMBERS.test(node.property.name)) refuse(node, node.property.name);
      },
      Literal(node) {
        if (/\(\?<[=!]/.test(node.regex?.pattern ?? '')) refuse(node, 'look-behind in regular expressions');
        if (node.value === 'scrollend') refuse(node, 'this event');
        // A style sheet can name an older unit before it.
        if (/\d[dsl]v[hw]\b/.test(node.value)) refuse(node, 'this unit');
      },
    };
  },
};

export const browserFloor = {
  files: ['src/**/*.ts'],
  ignores: ['**/*.spec.ts', 'src/testing/**'],
  plugins: { browsers: { rules: { 'too-new': rule } } },
  rules: { 'browsers/too-new': 'error' },
};

// Fails on class members, inputs and outputs that nothing in the application uses, and on what only an `export *` passes
// on. Templates count as users, tests do not. `unused-members.txt` lists the exceptions and may only shrink.
import { readFileSync } from 'node:fs';
import { NgtscProgram, createCompilerHost, readConfiguration } from '@angular/compiler-cli';
import ts from 'typescript';

const LIST = 'scripts/unused-members.txt';

interface Member {
  name: string;
  isUsed: boolean;
  /** An input or output needs somebody outside who binds it. */
  isBound: boolean;
  /** What it overrides, implements or stands in for. */
  sameAs: Member[];
}

// The compiler turns each template into code that uses the members as the template does.
const { rootNames, options } = readConfiguration('tsconfig.app.json', {
  noEmit: true,
  _enableTemplateTypeChecker: true,
});
const { compiler } = new NgtscProgram(rootNames, options, createCompilerHost({ options }));
compiler.getTemplateTypeChecker().generateAllTypeCheckBlocks();
const program = compiler.getCurrentProgram();
const checker = program.getTypeChecker();
const files = program
  .getSourceFiles()
  .filter(({ fileName }) => fileName.startsWith(`${process.cwd()}/src/`) && !fileName.endsWith('.harness.ts'));

const members = new Map<ts.Declaration, Member>();
const names = new Set<string>();
/** Inputs that routes, `setInput` and lists of entries name by a text. */
const boundByName = new Set<string>();
/** Methods that an interface names: guards and frames call them on any page that has them, without `implements`. */
const methodsOfPages = new Set<string>();

function add(declaration: ts.Declaration, name: string, owner = ''): void {
  const isBound =
    ts.isPropertyDeclaration(declaration) && /^(input|output|model)\b/.test(declaration.initializer?.getText() ?? '');
  members.set(declaration, { name: owner + name, isUsed: false, isBound, sameAs: [] });
  names.add(name);
}

function collect(node: ts.Node): void {
  // The store runs whatever it finds in a class of effects.
  if (ts.isClassLike(node) && !node.name?.text.endsWith('Effects'))
    for (const member of node.members) {
      const properties = ts.isConstructorDeclaration(member)
        ? member.parameters.filter((parameter) => ts.isParameterPropertyDeclaration(parameter, member))
        : [member];
      for (const property of properties)
        if (property.name) add(property, property.name.getText(), `${node.name?.text}.`);
    }
  if (ts.isExportDeclaration(node) && !node.exportClause)
    for (const symbol of checker.getExportsOfModule(checker.getSymbolAtLocation(node.moduleSpecifier!)!))
      add(symbol.declarations![0], symbol.name);
  ts.forEachChild(node, collect);
}

/** Whoever uses the members of `type` uses those of the class. */
function link(owner: ts.ClassLikeDeclaration, type: ts.Type): void {
  for (const declaration of owner.members) {
    const member = members.get(declaration);
    for (const other of (member && type.getProperty(declaration.name!.getText())?.declarations) ?? []) {
      const known = members.get(other);
      // Interfaces and packages call what they declare.
      if (!known) member!.isUsed = true;
      else if (known !== member) {
        member!.sameAs.push(known);
        known.sameAs.push(member!);
      }
    }
  }
}

/** The class that a provider names stands in for its token, or for the class that `@Injectable` decorates. */
function linkProvider(provider: ts.ObjectLiteralExpression, implementation: ts.Expression): void {
  const owner = checker.getTypeAtLocation(implementation).symbol?.valueDeclaration;
  if (!owner || !ts.isClassLike(owner)) return;
  const provide = provider.properties.find((property) => property.name?.getText() === 'provide');
  const decorated = ts.findAncestor(provider, ts.isClassLike);
  if (provide && ts.isPropertyAssignment(provide)) {
    const token = checker.getTypeAtLocation(provide.initializer);
    const [instance] = token.getConstructSignatures();
    link(owner, instance?.getReturnType() ?? checker.getTypeArguments(token as ts.TypeReference)[0]);
  } else if (decorated) link(owner, checker.getTypeAtLocation(decorated));
}

function use(symbol: ts.Symbol | undefined, isOwn = false): void {
  const target = symbol && symbol.flags & ts.SymbolFlags.Alias ? checker.getAliasedSymbol(symbol) : symbol;
  for (const declaration of target?.declarations ?? []) {
    const member = members.get(declaration);
    if (member && !(member.isBound && isOwn)) member.isUsed = true;
  }
}

function visitName(node: ts.Identifier | ts.PrivateIdentifier | ts.StringLiteral): void {
  const { parent } = node;
  const isProperty = ts.isPropertyAccessExpression(parent) && parent.name === node;
  if (isProperty || (ts.isElementAccessExpression(parent) && parent.argumentExpression === node))
    use(checker.getSymbolAtLocation(node), parent.expression.kind === ts.SyntaxKind.ThisKeyword);
  else if (ts.isBindingElement(parent) && (parent.propertyName ?? parent.name) === node)
    use(checker.getTypeAtLocation(parent.parent).getProperty(node.text));
  else if (ts.isPropertyAssignment(parent) && parent.name === node)
    use(checker.getContextualType(parent.parent)?.getProperty(node.text));
  else if (ts.isImportSpecifier(parent)) use(checker.getSymbolAtLocation(parent.name));
  else if (ts.isLiteralTypeNode(parent)) {
    // Pick<SomeService, 'member'>
    const reference = ts.findAncestor(parent, ts.isTypeReferenceNode);
    const [type] = reference?.typeArguments ?? [];
    if (type) use(checker.getTypeFromTypeNode(type).getProperty(node.text));
  }
}

function visit(node: ts.Node): void {
  if ((ts.isIdentifier(node) || ts.isPrivateIdentifier(node) || ts.isStringLiteral(node)) && names.has(node.text))
    visitName(node);
  if (ts.isPropertyAssignment(node)) {
    const name = node.name.getText();
    if (/^use(Class|Existing)$/.test(name)) linkProvider(node.parent, node.initializer);
    if (name === 'path') for (const [, part] of node.initializer.getText().matchAll(/:(\w+)/g)) boundByName.add(part);
    if (/^(inputs|data)$/.test(name))
      for (const [, key] of node.initializer.getText().matchAll(/(\w+)(?=:| *[,}])/g)) boundByName.add(key);
  }
  if (ts.isCallExpression(node) && /\bsetInput$/.test(node.expression.getText())) {
    const [name] = node.arguments;
    if (ts.isStringLiteral(name)) boundByName.add(name.text);
  }
  if (ts.isMethodSignature(node)) methodsOfPages.add(node.name.getText());
  if (ts.isClassLike(node))
    for (const { types } of node.heritageClauses ?? [])
      for (const type of types) link(node, checker.getTypeAtLocation(type));
  ts.forEachChild(node, visit);
}

files.forEach(collect);
files.forEach(visit);

const alive = new Set(
  Array.from(members.values()).filter(
    ({ isUsed, isBound, name }) => isUsed || (isBound ? boundByName : methodsOfPages).has(name.split('.')[1]),
  ),
);
// A set that grows while it is read also gives what was added.
for (const member of alive) for (const other of member.sameAs) alive.add(other);

const unused = new Set(
  Array.from(members.values())
    .filter((member) => !alive.has(member))
    .map(({ name }) => name),
);
const listed = readFileSync(LIST, 'utf8')
  .split('\n')
  .filter((line) => line && !line.startsWith('#'));
for (const name of unused)
  if (!listed.includes(name)) {
    console.error(`${name} has no user: remove it.`);
    process.exitCode = 1;
  }
for (const name of listed)
  if (!unused.has(name)) {
    console.error(`${name} is gone or has a user: remove it from ${LIST}.`);
    process.exitCode = 1;
  }

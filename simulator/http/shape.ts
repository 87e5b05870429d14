/** A compact way to write down what a request body must look like; `?` after a name makes the member optional. */
export type Shape =
  'string' | 'number' | 'integer' | 'boolean' | 'record' | 'any' | Rule<unknown> | { readonly [member: string]: Shape };

/** A finished JSON schema, as the helpers below make it, and the type of what passes it. */
export class Rule<T> {
  readonly schema: object;
  readonly passes?: T;
  constructor(schema: object) {
    this.schema = schema;
  }
}

/** The type of a body that has the shape. */
export type Shaped<S> = S extends 'string'
  ? string
  : S extends 'number' | 'integer'
    ? number
    : S extends 'boolean'
      ? boolean
      : S extends 'record'
        ? Record<string, unknown>
        : S extends 'any'
          ? unknown
          : S extends Rule<infer T>
            ? T
            : { [M in keyof S as M extends `${string}?` ? never : M]: Shaped<S[M]> } & {
                [M in keyof S as M extends `${infer Name}?` ? Name : never]?: Shaped<S[M]>;
              };

export const oneOf = <const T extends string | number>(...values: T[]) => new Rule<T>({ enum: values });
export const listOf = <const S extends Shape>(entry: S) =>
  new Rule<Shaped<S>[]>({ type: 'array', items: schemaOf(entry) });
export const orNull = <const S extends Shape>(shape: S) =>
  new Rule<Shaped<S> | null>({ anyOf: [schemaOf(shape), { type: 'null' }] });
export const either = <const S extends Shape, const T extends Shape>(one: S, other: T) =>
  new Rule<Shaped<S> | Shaped<T>>({ anyOf: [schemaOf(one), schemaOf(other)] });

/** The JSON schema of a shape. Members that it does not name are welcome: callers send records back whole. */
export function schemaOf(shape: Shape): object {
  if (shape instanceof Rule) return shape.schema;
  if (shape === 'any') return {};
  if (shape === 'record') return { type: 'object' };
  if (typeof shape === 'string') return { type: shape };
  const names = Object.keys(shape);
  return {
    type: 'object',
    required: names.filter((name) => !name.endsWith('?')),
    properties: Object.fromEntries(names.map((name) => [name.replace(/\?$/, ''), schemaOf(shape[name])])),
  };
}

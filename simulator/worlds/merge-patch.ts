type Tree = Record<string, unknown>;

const isTree = (value: unknown): value is Tree => typeof value === 'object' && value !== null && !Array.isArray(value);

/** Applies a JSON merge patch in place: records merge, null removes a member, everything else replaces. */
export function mergePatch(target: object, patch: object): void {
  const tree = target as Tree;
  for (const [name, value] of Object.entries(patch)) {
    if (name === '__proto__') continue;
    if (value === null) delete tree[name];
    else if (isTree(value)) {
      if (!isTree(tree[name])) tree[name] = {};
      mergePatch(tree[name] as Tree, value);
    } else tree[name] = value;
  }
}

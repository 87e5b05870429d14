/** A rule holds when one of its lists has a match and the exception has none. */
export interface PathRule {
  starts?: readonly string[];
  ends?: readonly string[];
  contains?: readonly (string | RegExp)[];
  /** Whole paths, with or without a trailing slash. */
  equals?: readonly string[];
  unless?: PathRule;
  /** Judge the path alone. Without it, "/main/home?a=1" does not end in "/main/home". */
  withoutQuery?: boolean;
}

export function matchesPath(url: string, rule: PathRule): boolean {
  const path = rule.withoutQuery ? url.split('?', 1)[0] : url;
  const matches =
    rule.starts?.some((start) => path.startsWith(start)) ||
    rule.ends?.some((end) => path.endsWith(end)) ||
    rule.contains?.some((part) => (typeof part === 'string' ? path.includes(part) : part.test(path))) ||
    rule.equals?.some((whole) => path === whole || path === `${whole}/`);
  return !!matches && !(rule.unless && matchesPath(path, rule.unless));
}

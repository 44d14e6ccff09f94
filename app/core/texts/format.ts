/** Fills "{0}", "{1}" … with the arguments. A placeholder without an argument stays as written. */
export function format(text: string, ...args: unknown[]): string {
  return text.replace(/\{(\d+)\}/g, (placeholder, index) => (index in args ? String(args[index]) : placeholder));
}

declare global {
  interface String {
    format(...args: unknown[]): string;
  }
}

/** Makes `format` an operation of every text. */
export function installFormat(): void {
  if ('format' in String.prototype) return;
  Object.defineProperty(String.prototype, 'format', {
    value(this: string, ...args: unknown[]) {
      return format(String(this), ...args);
    },
    configurable: true,
    writable: true,
  });
}

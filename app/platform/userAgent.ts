/** Libraries made for browsers read this name without asking whether there is one; phones have none. */
export function nameUserAgent(): void {
  const { navigator } = globalThis as { navigator: { userAgent?: string } };
  if (!navigator.userAgent) Object.defineProperty(navigator, 'userAgent', { value: 'Vantora', configurable: true });
}

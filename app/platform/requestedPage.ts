/** A page that the developer or a journey asks for in the address. */
export interface RequestedPage {
  route: string;
  params: Record<string, unknown>;
}

/** No link opens just any page on a phone. */
export const requestedPage = (): RequestedPage | null => null;
